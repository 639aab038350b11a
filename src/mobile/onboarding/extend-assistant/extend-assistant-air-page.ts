/*
 * Builds two slides about extending the network wirelessly, one on where to place the new device
 * and one on powering it. They are shown by SlidesComponent through a template shared with the
 * wired variant. The first slide links to a page with placement advice, and the text of the second
 * depends on the gateway.
 */
import { Component, computed, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { NavController } from '@ionic/angular/nav-controller';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SharedModule } from '@mobile/components/shared-module';
import { textLinks } from '@mobile/components/text-with-links-component';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';
import { type Slide, SlidesComponent } from './slides-component';

@Component({
  selector: 'app-extend-assistant-air',
  imports: [SharedModule, SlidesComponent],
  templateUrl: './extend-assistant-slides-page.html',
})
export class ExtendAssistantAirPage {
  private readonly capabilities = inject(CapabilitiesService);
  protected readonly navController = inject(NavController);

  protected readonly baseUrl = inject(ExtendNetworkStepService).baseUrl;
  protected readonly pageName = 'extend-assistant-air';
  protected readonly icon = 'kob-wireless';

  /**
   * The link texts are translated once, in the language active at construction, and don't follow a
   * later change. The callback uses navController and baseUrl only when a link is followed.
   */
  private readonly links = textLinks(inject(TranslateService).instant('extend-assistant-air.position.links'), () =>
    this.navController.navigateForward(`${this.baseUrl}/extend-assistant-air/extend-assistant-ap-placement`),
  );

  protected readonly slides = computed((): Slide[] => [
    {
      img: './assets/img/quick-card/extend-over-the-air-mesh.png',
      title: 'extend-assistant-air.position.title',
      texts: 'extend-assistant-air.position.text',
      links: this.links,
    },
    {
      img: './assets/img/quick-card/extend-over-the-air-ap.png',
      title: 'extend-assistant-air.power.title',
      texts: `extend-assistant-air.power.${this.getPowerText()}`,
    },
  ]);

  /**
   * Gives the last part of a translation key. Without gateway support or a known model it is
   * "text"; a gateway with one Ethernet port gives "text-gateway", one with two or more
   * "text-gateway-elvaro".
   */
  private getPowerText(): string {
    const { configuredGatewayDeviceModel: gateway, isGatewayConfigurationSupported } = this.capabilities;
    if (!isGatewayConfigurationSupported || !gateway) {
      return 'text';
    }
    return gateway.ethernetPortsCount > 1 ? 'text-gateway-elvaro' : 'text-gateway';
  }
}
