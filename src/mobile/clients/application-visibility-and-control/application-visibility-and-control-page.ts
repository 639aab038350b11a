/*
 * Lets the user pick one of two levels, full or summary, with radio buttons. The first answer of
 * the config data source decides which one is selected at the start; until then the signal is
 * undefined and the template shows a spinner. A choice travels back the other way: the raw value
 * of the button goes to choose, which looks up its level and hands it to the same data source with
 * the site's id.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { map } from 'rxjs';
import { ApplicationVisibilityAndControlLevel } from '@common/clients/application-visibility-and-control-level';
import { ApplicationsConfigDataSource } from '@common/clients/applications-config-data-source';
import { sitePath } from '@common/session/site-path';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { SITE_ID } from '@mobile/site-services/site-id';

const { FULL, SUMMARY } = ApplicationVisibilityAndControlLevel;

/** Chooses how much the app shows about the applications used on the site. Each change is saved at once. */
@Component({
  selector: 'app-application-visibility-and-control',
  imports: [SharedModule],
  template: `
    <ion-header id="visibility-and-control-page-header">
      <app-plain-toolbar text="application-visibility-and-control.title" [back]="applicationsPath" />
    </ion-header>

    <ion-content id="visibility-and-control-page-content">
      @if (selectedVisibilityControl(); as selected) {
        <div class="card">
          <app-radio-group-block [radioItems]="visibilityItems" [ngModel]="selected" (radioChange)="choose($event)" />
        </div>
      } @else {
        <app-loading-spinner size="14rem" />
      }
    </ion-content>
  `,
})
export class ApplicationVisibilityAndControlPage {
  private readonly applicationsConfigDataSource = inject(ApplicationsConfigDataSource);
  private readonly siteId = inject(SITE_ID);

  protected readonly applicationsPath = `${sitePath(this.siteId)}/applications`;
  /**
   * The values are the ids of the levels. The signal below yields the same ids, and choose turns
   * them back into levels, so the three must keep using one kind of id.
   */
  protected readonly visibilityItems: RadioItem[] = [
    {
      id: 'full',
      value: FULL.id,
      label: FULL.getStr(),
      descriptiveLabel: 'application-visibility-and-control.full-control-description',
    },
    {
      id: 'summary',
      value: SUMMARY.id,
      label: SUMMARY.getStr(),
      descriptiveLabel: 'application-visibility-and-control.summary-control-description',
    },
  ];
  /** Read once, when the page is opened. */
  protected readonly selectedVisibilityControl = toSignal(
    this.applicationsConfigDataSource
      .getFirstAnswer()
      .pipe(
        map(({ isApplicationCategorizationEnabled }) => (isApplicationCategorizationEnabled ? FULL.id : SUMMARY.id)),
      ),
  );

  /**
   * The signal keeps the id from the first answer after a choice, since it is bound to the radio
   * group in one direction.
   */
  protected choose(id: unknown): void {
    const level = ApplicationVisibilityAndControlLevel.fromId(id as string);
    // A value that belongs to no level is ignored, and nothing is written.
    if (level) {
      this.applicationsConfigDataSource.updateApplicationVisibilityAndControl(level, { siteId: this.siteId });
    }
  }
}
