import { Directive, inject } from '@angular/core';
import { CapabilitiesService } from '@common/sites/capabilities-service';
import { NavController } from '@ionic/angular/nav-controller';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** What the pages have in common that tell how new devices are connected. */
@Directive()
export abstract class ExtendAssistantBase {
  protected readonly capabilities = inject(CapabilitiesService);
  protected readonly baseUrl = inject(ExtendNetworkStepService).baseUrl;
  private readonly navController = inject(NavController);

  protected abstract readonly pageName: string;

  protected open(page: string): void {
    void this.navController.navigateForward(`${this.baseUrl}/${page}`);
  }

  /** To where the search begins. */
  protected onContinue(): void {
    void this.navController.navigateForward(this.baseUrl);
  }
}
