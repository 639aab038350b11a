import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

/** For markup of the app's own translations. Whatever else is filled into it passes `escapeHtml` first. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitized = inject(DomSanitizer);

  transform(text: string): SafeHtml {
    return this.sanitized.bypassSecurityTrustHtml(text);
  }
}
