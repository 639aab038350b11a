import { inject, Injectable, Pipe, type PipeTransform } from '@angular/core';
import { DomSanitizer, type SafeHtml } from '@angular/platform-browser';

/** Shows the markup of translated texts. Values filled into them must be escaped with `escapeHtml` before. */
@Injectable({ providedIn: 'root' })
@Pipe({ name: 'safeHtml' })
export class SafeHtmlPipe implements PipeTransform {
  private readonly sanitized = inject(DomSanitizer);

  transform(text: string): SafeHtml {
    return this.sanitized.bypassSecurityTrustHtml(text);
  }
}
