/*
 * Lets the user start the replacement of the device whose id is in the route. The id feeds the
 * name and icon shown, and also `replacementSearch`, which begins the flow or leaves the page once
 * the device is gone.
 */
import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';
import { replacementSearch } from './replacement-search';

/** First page to replace a single device. */
@Component({
  selector: 'app-replace-device',
  imports: [SharedModule],
  templateUrl: './replace-device-page.html',
})
export class ReplaceDevicePage {
  private readonly inventoryService = inject(InventoryService);
  private readonly navController = inject(NavController);
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);

  protected readonly pageName = 'replace-device';
  protected readonly text = 'replace-device.text';
  /**
   * Stays empty: the template is shared with the stack page, which does offer a choice of members.
   */
  protected readonly members = signal<RadioItem<string>[]>([]).asReadonly();
  /**
   * Taken from the route once, so this page instance deals with one device throughout.
   */
  protected readonly oldDeviceId = signal<string>(inject(ActivatedRoute).snapshot.params['id']);

  /**
   * May be undefined, for example after the device has left the inventory, hence the optional
   * chaining below.
   */
  private readonly oldDevice = computed(() => this.inventoryService.findDeviceById(this.oldDeviceId()));
  protected readonly oldDeviceName = computed(() => this.oldDevice()?.name);
  protected readonly icon = computed(() => this.oldDevice()?.model.getReplacementIcon());

  protected readonly search = replacementSearch(this.oldDeviceId, () =>
    this.navController.navigateBack(this.stepBaseService.deviceListPath),
  );
}
