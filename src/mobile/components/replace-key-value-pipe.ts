import { Injectable, Pipe, type PipeTransform } from '@angular/core';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';

/** The same as the replace pipe, under the name that some templates use. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'replaceKeyValue' })
export class ReplaceKeyValuePipe extends ReplacePipe implements PipeTransform {}
