/*
 * Prepares the page names, links and list of troubleshooter types that the template about device
 * lights shows. The same four targets serve the section links and the links in the table, where
 * each one navigates forward to its route.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { TranslateService } from '@ngx-translate/core';
import { TroubleshooterTypeSimplified } from '@common/onboarding/troubleshooter-type-simplified';
import { SharedModule } from '@mobile/components/shared-module';
import { textLinks } from '@mobile/components/text-with-links-component';
import { linksTo } from './help-page';

/** Explains the lights of the devices. */
@Component({
  selector: 'app-help-lights',
  imports: [SharedModule],
  templateUrl: './help-lights-page.html',
  styleUrl: './help-table.scss',
})
export class HelpLightsPage {
  private readonly navController = inject(NavController);

  protected readonly pageName = 'help-lights';
  /**
   * The order counts twice: it gives the ids 0 to 3, and `tableLinks` pairs its handlers with the
   * translated link texts in the same order.
   */
  protected readonly linkPages = linksTo(
    'help-power-options',
    'help-topology',
    'help-troubleshooting',
    'help-and-support',
  );
  protected readonly troubleshooterItemList = TroubleshooterTypeSimplified.members;
  /** The links in the table. The texts of the sections have none. */
  protected readonly tableLinks = textLinks(
    inject(TranslateService).instant('help-lights.table.links'),
    ...this.linkPages.map(
      ({ route }) =>
        () =>
          void this.navController.navigateForward(route),
    ),
  );
}
