/*
 * Shows the locator lights of the selected device or stack and passes the user's switching to
 * LocateService. The service is provided by the component itself, so it lives as long as the page,
 * and its clean-up on destruction sends changes that are still waiting. Text and animation depend
 * on whether the entity is wireless.
 */
import { Component, computed, inject } from '@angular/core';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { PastilleColorStyle } from '@mobile/components/pastille-component';
import { PluralService } from '@mobile/components/plural-service';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { LocateService } from './locate-service';

const LED_ANIMATION_AP = 'animatePulseGreenQuick';
const LED_ANIMATION_SWITCH = 'animatePulseBlue';

/** Makes the lights of a device blink, so that somebody near it can find it. */
@Component({
  selector: 'app-locate',
  imports: [SharedModule],
  providers: [LocateService],
  templateUrl: './locate-page.html',
})
export class LocatePage {
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly pluralService = inject(PluralService);

  protected readonly locateService = inject(LocateService);
  protected readonly pastilleColorStyle = PastilleColorStyle;
  protected readonly deviceEntity = this.locateService.deviceEntity;

  /**
   * Determined once at creation, and therefore placed after deviceEntity, which it reads.
   */
  private readonly isWireless = !!this.deviceEntity()?.capabilities.wireless;
  protected readonly descriptionTextMapping = this.pluralService.createPluralMapping(
    this.isWireless ? 'device-details.actions.locate.text-ap' : 'device-details.actions.locate.text-switch',
  );
  /**
   * Follows what the cloud reports, not the user's unconfirmed choice. The animation therefore
   * starts only when at least one light is reported as active, and is an empty string otherwise.
   */
  protected readonly ledAnimation = computed(() => {
    const animation = this.isWireless ? LED_ANIMATION_AP : LED_ANIMATION_SWITCH;
    return this.locateService.isLocatorLedActive() ? animation : '';
  });
  /**
   * Needs an entity to be selected when the page is created. Later removal does no harm, since the
   * service keeps the last record.
   */
  protected readonly entityPath = inject(InventoryNavigationService).getDeviceEntityDetailsPathFromDeviceEntity(
    this.deviceEntity()!,
  );

  protected getMemberName({ id }: Device): string {
    return this.inventoryFormatterService.getMemberRoleName(id);
  }
}
