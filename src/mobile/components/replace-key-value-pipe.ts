import { Injectable, Pipe, type PipeTransform } from '@angular/core';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';

/** The same filling of placeholders under the name that single texts use. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'replaceKeyValue' })
export class ReplaceKeyValuePipe extends ReplacePipe implements PipeTransform {}
