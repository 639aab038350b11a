/*
 * Shows only those help sections whose ids the previous page passed in the navigation state. All
 * translated sections are read once at construction, and the positions of the others are collected
 * as hidden; without any ids, every section is hidden.
 */
import { Location } from '@angular/common';
import { Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { PotentialSiteRequestError } from '@common/onboarding/potential-site-request-error';
import { type HelpSection } from '@mobile/components/collapsible-help-component';
import { SharedModule } from '@mobile/components/shared-module';
import { linksTo } from './help-page';

/** Explains the problems that occurred while devices were searched. */
@Component({
  selector: 'app-help-add-devices-auto-discovery',
  imports: [SharedModule],
  templateUrl: './help-add-devices-auto-discovery-page.html',
  styleUrl: './help-picture.scss',
})
export class HelpAddDevicesAutoDiscoveryPage {
  protected readonly pageName = 'help-add-devices-auto-discovery';
  protected readonly multipleGateways = PotentialSiteRequestError.MULTIPLE_GATEWAY_DETECTED.getId();

  /**
   * The translations must be loaded by now: for a missing key `instant` returns the key itself, a
   * string without `flatMap`.
   */
  private readonly sections: HelpSection[] = inject(TranslateService).instant(`${this.pageName}.sections`);
  /** The ids of the problems, passed on by the previous page. */
  private readonly ids = (inject(Location).getState() as { ids?: string[] } | null)?.ids ?? [];

  /**
   * Sections `a`, `b`, `c` with the ids `['b']` give `[0, 2]`.
   */
  protected readonly hiddenSections = this.sections.flatMap(({ id }, index) => (this.ids.includes(id!) ? [] : [index]));
  protected readonly linkPages = linksTo(...this.sections.map(() => 'help-lights'));
}
