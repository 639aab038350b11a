/*
 * Lists the sites of a takeover request with a checkbox for each and sends the ids of the chosen
 * ones. The list is built once from the request held by the service, with nothing selected. The
 * confirm button is disabled until at least one site is selected.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { finalize } from 'rxjs';
import { type MspTakeoverSite } from '@common/account/msp-takeover';
import { MspTakeoverDataSource } from '@common/account/msp-takeover-data-source';
import { CombinedAlertDataSource } from '@common/monitoring/combined-alert-data-source';
import { CheckboxAlign } from '@mobile/components/forms/checkbox-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { MspTakeoverService } from './msp-takeover-service';

interface SiteSelection {
  site: MspTakeoverSite;
  /** The addresses of the site's administrators. */
  emails: string[];
  selected: boolean;
}

/** Lets the user choose the sites that the provider will manage. */
@Component({
  selector: 'app-msp-takeover-add',
  imports: [SharedModule],
  templateUrl: './msp-takeover-add-page.html',
  styleUrl: './msp-takeover-add-page.scss',
})
export class MspTakeoverAddPage {
  private readonly combinedAlertDataSource = inject(CombinedAlertDataSource);
  private readonly isShown = isPageShown();
  private readonly mspTakeoverDataSource = inject(MspTakeoverDataSource);
  private readonly mspTakeoverService = inject(MspTakeoverService);
  private readonly navController = inject(NavController);

  protected readonly CheckboxAlign = CheckboxAlign;
  protected readonly paragraphs = this.mspTakeoverService.getMspTakeoverAddText();
  /**
   * Without a stored request the list is empty, so confirming stays disabled.
   */
  protected readonly siteSelections = signal(
    (this.mspTakeoverService.mspTakeover()?.sites ?? []).map((site): SiteSelection => {
      const emails = site.getSiteAdministrators().map(({ email }) => email);
      // `sort` works in place, but on the new array that `map` has made, so the site's own list
      // keeps its order.
      return { site, emails: emails.sort(), selected: false };
    }),
  );
  protected readonly isConfirmDisabled = computed(() => !this.siteSelections().some(({ selected }) => selected));

  protected onChange(changed: SiteSelection, selected: boolean): void {
    // Finds the entry by identity and replaces it with a copy. So `changed` must come from the
    // current list; an object from before an earlier change would match nothing.
    this.siteSelections.update((all) => all.map((each) => (each === changed ? { ...each, selected } : each)));
  }

  protected onCancel(): void {
    void this.navController.navigateRoot('/site-list');
  }

  protected onConfirm(): void {
    const chosen = this.siteSelections().filter(({ selected }) => selected);
    // The alerts are refreshed whether the request succeeds or fails. Only success leaves the
    // page, and only if it is still shown; after a failure the selection stays for another try.
    this.mspTakeoverDataSource
      .acceptMspTakeoverRequest(chosen.map(({ site }) => site.id))
      .pipe(finalize(() => this.combinedAlertDataSource.forceRefresh()))
      .subscribe({ next: () => this.isShown() && this.onCancel(), error: () => {} });
  }
}
