/*
 * Offers the ways to connect new devices and opens the page for the chosen one below the base URL
 * of the extend flow.
 */
import { Component, inject } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { SharedModule } from '@mobile/components/shared-module';
import { ExtendNetworkStepService } from '../steps/extend-network-step-service';

/** Explains how to connect new devices: by cable or wirelessly. */
@Component({
  selector: 'app-extend-assistant',
  imports: [SharedModule],
  templateUrl: './extend-assistant-page.html',
})
export class ExtendAssistantPage {
  private readonly navController = inject(NavController);
  protected readonly baseUrl = inject(ExtendNetworkStepService).baseUrl;

  /**
   * Expects a path relative to baseUrl, without a leading slash.
   */
  protected open(page: string): void {
    void this.navController.navigateForward(`${this.baseUrl}/${page}`);
  }
}
