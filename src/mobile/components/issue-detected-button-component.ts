/*
 * Shows an icon turned upside down with a count on it. The button has no output of its own: its
 * click bubbles up to the tag, where the page listens.
 */
import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';

/** A button with the number of issues found. The page handles the click. */
@Component({
  selector: 'app-issue-detected-button',
  imports: [TranslatePipe],
  template: `
    <button type="button" [attr.aria-label]="'issue-detected-button.issues' | translate: { count: numberOfIssues() }">
      <i class="kob-info-circled" aria-hidden="true"></i>
      @if (numberOfIssues() > 0) {
        <span class="badge">{{ numberOfIssues() }}</span>
      }
    </button>
  `,
  styles: `
    button {
      position: relative;
      width: 50px;
      height: var(--tap);
      color: var(--poor);
    }

    i {
      display: inline-block;
      rotate: 180deg;
      font-size: var(--icon);
    }
  `,
})
export class IssueDetectedButtonComponent {
  /**
   * At 0 the badge goes away but the button stays, and its name for screen readers still receives
   * the count.
   */
  readonly numberOfIssues = input(0);
}
