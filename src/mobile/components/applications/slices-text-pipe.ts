/*
 * Joins the translated name and rounded share of each slice into one text for screen readers.
 */
import { inject, Pipe, type PipeTransform } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type ApplicationSlice } from './application-slices';

/** The donut in words: "Streaming 35 %, Web 20 %, Other 45 %". */
@Pipe({ name: 'slicesText' })
export class SlicesTextPipe implements PipeTransform {
  private readonly translateService = inject(TranslateService);

  /**
   * Uses `percent`, not `percentText`, so that small slices without a label are read out, too.
   */
  transform(slices: ApplicationSlice[]): string {
    return slices
      .map(({ category, percent }) => `${this.translateService.instant(category.getStr())} ${Math.round(percent)} %`)
      .join(', ');
  }
}
