/*
 * Shows a callout for one alert, or nothing while there is none. The severity of the alert chooses
 * colour and icon, and the title is a translation key. The link opens nothing itself: it emits the
 * alert, and the parent decides what to show.
 */
import { Component, computed, inject, input, output } from '@angular/core';
import { type Alert } from '@common/monitoring/alert';
import { FontResizeTextComponent } from '@mobile/components/font-resize-text-component';
import { type TextLink, TextWithLinksComponent } from '@mobile/components/text-with-links-component';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';

/** The most severe alert of a device or client, at the top of its page. */
@Component({
  selector: 'app-alert-status',
  imports: [FontResizeTextComponent, TextWithLinksComponent, TranslatePipe],
  template: `
    @if (alert(); as alert) {
      <div class="card row callout" [class]="alert.severity.getColorClass()">
        <i [class]="alert.severity.getIcon()" aria-hidden="true"></i>
        <div class="grow">
          <b><app-font-resize-text allowWrap minFontSize="12" [text]="titleKey() | translate" /></b>
          <small>
            <app-text-with-links
              linkIdPrefix="link-show-details"
              [text]="'alert-status.text-view-alerts' | translate"
              [links]="viewDetailsLinks"
            />
          </small>
        </div>
      </div>
    }
  `,
})
export class AlertStatusComponent {
  readonly alert = input<Alert>();
  /** Whether several alerts are equally severe. */
  readonly hasMultipleMostSevereAlert = input(false);
  readonly showDetailsClick = output<Alert>();

  /**
   * Several equally severe alerts get a common title instead of that of one type. The optional
   * steps cover a missing alert and an alert without a type.
   */
  protected readonly titleKey = computed(() =>
    this.hasMultipleMostSevereAlert()
      ? 'alert-status.text-multiple-devices-problems'
      : (this.alert()?.type?.getStrActiveNoEntity() ?? ''),
  );
  /**
   * Built once with the component, so the translations must be loaded by then, and a later change
   * of language doesn't reach the text.
   */
  protected readonly viewDetailsLinks: TextLink[] = [
    {
      id: 'linkAlerts',
      text: inject(TranslateService).instant('alert-status.link-alerts'),
      // The link is rendered only inside the block that requires an alert, so there is one when it
      // is clicked. It is read at that moment, so the current alert is emitted.
      onclick: () => this.showDetailsClick.emit(this.alert()!),
    },
  ];
}
