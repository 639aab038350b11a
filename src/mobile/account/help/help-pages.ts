/*
 * Declares the help pages that share one template and differ in the values they give to the fields
 * of `HelpPage`. Most set only a name; some add links, hidden sections or the text group of
 * another page. The topology page alone has logic: on entry it reads from the navigation state
 * which section to open.
 */
import { Location } from '@angular/common';
import { Component, inject, viewChild } from '@angular/core';
import { type ViewWillEnter } from '@ionic/angular';
import { CollapsibleHelpComponent } from '@mobile/components/collapsible-help-component';
import { SharedModule } from '@mobile/components/shared-module';
import { PageStack } from '@mobile/shell/page-stack';
import { HelpPage, linksTo } from './help-page';

@Component({ selector: 'app-help-welcome', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpWelcomePage extends HelpPage {
  /**
   * Also selects the texts, as no `textKey` is set; the same holds for the other pages without
   * one.
   */
  readonly pageName = 'help-welcome';
}

@Component({ selector: 'app-help-login', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpLoginPage extends HelpPage {
  readonly pageName = 'help-login';
}

@Component({ selector: 'app-help-create-account', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpCreateAccountPage extends HelpPage {
  readonly pageName = 'help-create-account';
}

@Component({ selector: 'app-help-registration-failed', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpRegistrationFailedPage extends HelpPage {
  readonly pageName = 'help-registration-failed';
}

@Component({ selector: 'app-help-getting-ready', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpGettingReadyPage extends HelpPage {
  readonly pageName = 'help-getting-ready';
}

@Component({ selector: 'app-help-location', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpLocationPage extends HelpPage {
  readonly pageName = 'help-location';
}

@Component({ selector: 'app-help-create-network', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpCreateNetworkPage extends HelpPage {
  readonly pageName = 'help-create-network';
}

@Component({ selector: 'app-help-app-permissions', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpAppPermissionsPage extends HelpPage {
  readonly pageName = 'help-app-permissions';
}

@Component({ selector: 'app-help-bluetooth', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpBluetoothPage extends HelpPage {
  readonly pageName = 'help-bluetooth';
  /**
   * Becomes one link with the id 0 and the route `/help/help-app-permissions`.
   */
  override readonly linkPages = linksTo('help-app-permissions');
}

/** The same texts as for the camera, but without the pictures of labels. */
@Component({ selector: 'app-help-add-devices-manual', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpAddDevicesManualPage extends HelpPage {
  readonly pageName = 'help-add-devices-manual-camera';
  override readonly linkPages = linksTo('help-app-permissions');
}

/** The section that explains how to set up a connection with PPPoE. */
const pppoe = { route: '/help/help-topology', state: { initialIndexSection: 3 } };

@Component({ selector: 'app-help-troubleshooting', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpTroubleshootingPage extends HelpPage {
  readonly pageName = 'help-troubleshooting';
  /**
   * `HelpTopologyPage` uses this group too, so adding, removing or moving its sections or
   * placeholders affects the links and hidden sections of both pages.
   */
  override readonly textKey = 'help-getting-started';
  /**
   * The position is the placeholder number, so repeated targets must stay: here 1 and 4 lead to
   * the PPPoE section, and 0, 2, 3 and 5 to the lights. `linksTo` copies each target, so using
   * `pppoe` twice is no conflict.
   */
  override readonly linkPages = linksTo('help-lights', pppoe, 'help-lights', 'help-lights', pppoe, 'help-lights');
}

/** The same texts as for troubleshooting, without the section for existing networks. */
@Component({ selector: 'app-help-topology', imports: [SharedModule], templateUrl: './help-page.html' })
export class HelpTopologyPage extends HelpPage implements ViewWillEnter {
  readonly pageName = 'help-topology';
  override readonly textKey = 'help-getting-started';
  /**
   * Positions count from 0, so this is the third section of the shared group.
   */
  override readonly hiddenSections = [2];
  /**
   * The same first four targets as in `HelpTroubleshootingPage`, because the numbers refer to
   * placeholders in the same texts.
   */
  override readonly linkPages = linksTo('help-lights', pppoe, 'help-lights', 'help-lights');
  /**
   * Not required, since the view may not have been rendered when the page is first entered;
   * `initialIndexSection` carries the choice then.
   */
  private readonly content = viewChild(CollapsibleHelpComponent);
  private readonly location = inject(Location);
  private readonly pageStack = inject(PageStack);

  /** The link to this page can choose the section that is open. Who goes back finds the section that they left. */
  ionViewWillEnter(): void {
    if (this.pageStack.isGoingBack) {
      return;
    }
    const state = this.location.getState() as { initialIndexSection?: number } | null;
    // The `pppoe` link gives 3; a link without state opens the first section.
    const section = state?.initialIndexSection ?? 0;
    this.initialIndexSection.set(section);
    // Needed if an earlier link has chosen the same section: then the line above changes nothing.
    this.content()?.showSection(section);
  }
}
