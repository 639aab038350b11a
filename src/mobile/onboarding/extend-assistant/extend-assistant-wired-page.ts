/*
 * Builds four slides about extending the network by cable: connecting, powering an access point,
 * powering a switch, and stacking. Only the first varies, with the capabilities of the site. The
 * template is shared with the wireless variant, so the fields it uses need the same names in both
 * classes.
 */
import { Component, computed, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';
import { type Slide, SlidesComponent } from './slides-component';

const PICTURES = './assets/img/quick-card';

@Component({
  selector: 'app-extend-assistant-wired',
  imports: [SharedModule, SlidesComponent],
  templateUrl: './extend-assistant-slides-page.html',
})
export class ExtendAssistantWiredPage {
  private readonly capabilities = inject(CapabilitiesService);
  protected readonly navController = inject(NavController);

  protected readonly baseUrl = inject(ExtendNetworkStepService).baseUrl;
  protected readonly pageName = 'extend-assistant-wired';
  protected readonly icon = 'kob-wire';

  protected readonly slides = computed((): Slide[] => {
    const { isGatewayConfigurationSupported, isExtendNetworkWithWireSupported } = this.capabilities;
    // Selects only the picture of the first slide, while its text depends on gateway support
    // alone. If the gateway can be configured but extending by wire isn't supported, the private
    // network picture appears with the text for a configured gateway.
    const hasLanPorts = isGatewayConfigurationSupported && isExtendNetworkWithWireSupported;
    // The order here is the order of the slides. The last one sets no imgWidth and so leaves its
    // width to SlidesComponent.
    return [
      {
        img: `${PICTURES}/${hasLanPorts ? 'quickCard-extendCable-elvaro' : 'getting-started-private-network'}.png`,
        imgWidth: 90,
        title: 'extend-assistant-wired.connect.title',
        texts: isGatewayConfigurationSupported
          ? 'extend-assistant-wired.connect-with-configured-gateway.text'
          : 'extend-assistant-wired.connect.text',
      },
      {
        img: `${PICTURES}/quickCard-extendOverTheAir.png`,
        imgWidth: 50,
        title: 'extend-assistant-wired.power-access-point.title',
        texts: 'extend-assistant-wired.power-access-point.text',
      },
      {
        img: `${PICTURES}/extend-switch.png`,
        imgWidth: 70,
        title: 'extend-assistant-wired.power-switch.title',
        texts: 'extend-assistant-wired.power-switch.text',
      },
      {
        img: `${PICTURES}/extend-stack.png`,
        title: 'extend-assistant-wired.stack.title',
        texts: 'extend-assistant-wired.stack.text',
      },
    ];
  });
}
