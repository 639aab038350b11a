/*
 * Shows static advice on placing access points, with the base URL of the flow for the template.
 */
import { Component, inject } from '@angular/core';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

@Component({
  selector: 'app-extend-assistant-ap-placement',
  imports: [SharedModule],
  templateUrl: './extend-assistant-ap-placement-page.html',
  styles: `
    ul {
      margin: 0 0 1.2rem;
      padding-inline-start: 2rem;
    }

    li + li {
      margin-top: 0.8rem;
    }
  `,
})
export class ExtendAssistantApPlacementPage {
  protected readonly baseUrl = inject(ExtendNetworkStepService).baseUrl;
  /**
   * Differs from the route segment "extend-assistant-ap-placement" that the wireless page
   * navigates to, so neither can be derived from the other.
   */
  protected readonly pageName = 'help-over-the-air-ap-placement';
}
