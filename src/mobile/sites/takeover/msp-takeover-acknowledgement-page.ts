/*
 * Shows the request of a provider and takes the user's first decision. Accepting sends nothing yet
 * and only leads to the page where the sites are chosen, while denying is sent at once.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { catchError, of } from 'rxjs';
import { MspTakeoverDataSource } from '@common/account/msp-takeover-data-source';
import { SharedModule } from '@mobile/components/shared-module';
import { isPageShown } from '@mobile/components/while-shown';
import { MspTakeoverService } from './msp-takeover-service';

/** Says which provider wants to manage the user's sites. */
@Component({
  selector: 'app-msp-takeover-acknowledgement',
  imports: [SharedModule],
  templateUrl: './msp-takeover-acknowledgement-page.html',
})
export class MspTakeoverAcknowledgementPage {
  private readonly isShown = isPageShown();
  private readonly mspTakeoverDataSource = inject(MspTakeoverDataSource);
  private readonly navController = inject(NavController);

  protected readonly paragraphs = inject(MspTakeoverService).getMspTakeoverAcknowledgeText();

  protected onAccept(): void {
    void this.navController.navigateForward('/administration/msp-takeover/msp-takeover-add');
  }

  protected onDeny(): void {
    // An error is turned into a value, so the user gets to the site list even if the request
    // fails. If the page was left in the meantime, the late answer doesn't navigate.
    this.mspTakeoverDataSource
      .denyMspTakeoverRequest()
      .pipe(catchError(() => of(undefined)))
      .subscribe(() => this.isShown() && void this.navController.navigateRoot('/site-list'));
  }
}
