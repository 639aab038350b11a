/*
 * Edits how a device gets its address, in a form created from the device that was current when the
 * page opened. The form is compared with that same device to decide whether there is something to
 * save. Signals can't see changes in a form by themselves, so its events are turned into a signal
 * that the methods read before they look at the form. Saving sends a changed clone to the
 * inventory service in the background and leaves the page without waiting for the answer.
 */
import { Component, inject } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { TranslateService } from '@ngx-translate/core';
import { type Device } from '@common/devices/device';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { SelectedSiteService } from '@common/session/selected-site-service';
import { CustomValidators } from '@common/validation/custom-validators';
import { Netmask } from '@common/vocabulary/netmask';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { type SelectItem } from '@mobile/components/forms/select-block-component';
import { goingBack } from '@mobile/components/going-back';
import { SharedModule } from '@mobile/components/shared-module';
import { InventoryNavigationService } from '@mobile/shell/inventory-navigation-service';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { createStaticIpForm, type IpAddressingMode } from './static-ip-form';

/**
 * Chooses whether a device gets its address automatically or has a static one. A router has the address of its network.
 */
@Component({
  selector: 'app-lan-parameters',
  imports: [SharedModule],
  templateUrl: './lan-parameters-page.html',
})
export class LanParametersPage {
  private readonly inventoryService = inject(InventoryService);
  private readonly goBack = goingBack();
  private readonly translateService = inject(TranslateService);

  /** The device at the time when the page was opened. Later changes must not change the form. */
  private readonly device: Device = this.inventoryService.getCurrentDevice()!;
  /**
   * Needs a current device, since its id is read while the page is being created. The field with
   * the device must therefore stay above this one.
   */
  protected readonly detailsPath = inject(InventoryNavigationService).getDeviceDetailsPath(this.device.id);
  /**
   * False for a device with the gateway role. unsavedChangesPresent then returns false too, so
   * nothing can be saved for it.
   */
  protected readonly hasParameters = !this.device.hasGatewayRole();
  protected readonly isAdministrator = inject(SelectedSiteService).isUserAdministratorOnSite();

  /**
   * Passes a function instead of a list, so the form can ask for the devices at the time of a
   * check.
   */
  protected readonly staticIpForm = createStaticIpForm(this.device, () =>
    this.inventoryService.getDeviceContainer().getDeviceList(),
  );
  /**
   * The value isn't used. Reading this signal makes the template depend on the form, so it is
   * checked again after each event, such as a new value or status.
   */
  private readonly formEvents = toSignal(this.staticIpForm.events);

  /**
   * The role name can be empty for a device, and the filter drops it. Without that, join would put
   * a blank before the section's title.
   */
  protected readonly textSectionSeparator = [
    inject(InventoryFormatterService).getMemberRoleName(this.device.id),
    this.translateService.instant('device-details.advanced-lan.lan-ip-section'),
  ]
    .filter((text) => text)
    .join(' ');
  protected readonly textWarning = this.device.capabilities.switching
    ? 'device-details.advanced-lan.change-warning-switch'
    : 'device-details.advanced-lan.change-warning';

  protected readonly radioItems: RadioItem<IpAddressingMode>[] = [
    {
      id: 'lan-parameters-dhcp',
      value: 'dhcp',
      label: 'device-details.advanced-lan.dhcp-choice',
      descriptiveLabel: 'device-details.advanced-lan.dhcp-description',
    },
    {
      id: 'lan-parameters-static',
      value: 'static',
      label: 'device-details.advanced-lan.static-choice',
      descriptiveLabel: 'device-details.advanced-lan.static-description',
    },
  ];
  /**
   * The id of a netmask serves as both the id and the value of its option, so the form's ipMask
   * holds the same kind of value that is later stored in managementIpAddressMask.
   */
  protected readonly deviceStaticIpSubnetMaskList: SelectItem[] = Netmask.getDeviceStaticIpScopeList().map((mask) => ({
    id: mask.getId(),
    value: mask.getId()!,
  }));
  /**
   * The names must match the controls of the static form, because getStaticErrorStr looks up a
   * control by such a name.
   */
  protected readonly textFields = [
    { name: 'ipAddress', label: 'device-details.advanced-lan.static-ip-label' },
    { name: 'ipMask', label: 'device-details.advanced-lan.static-netmask' },
    { name: 'ipGateway', label: 'device-details.advanced-lan.static-gateway' },
    { name: 'ipDns', label: 'device-details.advanced-lan.static-dns' },
    { name: 'ipDnsSecondary', label: 'device-details.advanced-lan.static-dns-secondary' },
  ];
  protected readonly IPV4_MAX_LENGTH = CustomValidators.IPV4_MAX_LENGTH;

  /**
   * A change of mode always counts. The address fields count just in static mode: if the device
   * uses DHCP and the form still says "dhcp", an edited address is no change, but after choosing
   * "static" the mode alone is enough.
   */
  protected unsavedChangesPresent(): boolean {
    this.formEvents();
    // getRawValue also includes controls that are disabled, which the form's value would leave
    // out.
    const { ipAddressingMode, ipAddress, ipMask, ipGateway, ipDns, ipDnsSecondary } = this.staticIpForm.getRawValue();
    const { device } = this;
    const isStatic = ipAddressingMode === 'static';
    return (
      this.hasParameters &&
      (isStatic !== device.managementIpIsStatic ||
        (isStatic &&
          (ipAddress !== device.managementIpAddress ||
            ipMask !== device.managementIpAddressMask ||
            ipGateway !== device.managementIpGateway ||
            ipDns !== device.managementIpDns ||
            ipDnsSecondary !== device.managementIpDnsSecondary)))
    );
  }

  protected showSaveButton(): boolean {
    // Three things are needed: the user is an administrator, something differs from the device,
    // and the form is valid.
    return this.isAdministrator && this.unsavedChangesPresent() && this.staticIpForm.valid;
  }

  protected getStaticErrorStr(controlName: string): string {
    this.formEvents();
    // An unknown control name is treated like a control without errors: both pass null.
    return CustomValidators.getErrorStr(this.staticIpForm.get(controlName)?.errors ?? null);
  }

  protected applyChanges(): void {
    // Checks the conditions again at the time of the tap, so a call from elsewhere in the template
    // can't save an invalid or unchanged form.
    if (!this.showSaveButton()) {
      return;
    }
    const form = this.staticIpForm.getRawValue();
    // The whole set of address fields is copied in either mode, so with DHCP the texts in the form
    // are sent along as well. The clone leaves this.device unchanged as the basis for comparison.
    const device = Object.assign(this.device.clone(), {
      managementIpIsStatic: form.ipAddressingMode === 'static',
      managementIpAddress: form.ipAddress,
      managementIpAddressMask: form.ipMask,
      managementIpGateway: form.ipGateway,
      managementIpDns: form.ipDns,
      managementIpDnsSecondary: form.ipDnsSecondary,
    });
    // The empty error handler is needed because RxJS reports an error as unhandled if a
    // subscription has none. The page is being closed by then and shows no message itself.
    this.inventoryService.updateDevice(device, { inBackground: true }).subscribe({ error: () => {} });
    void this.goBack(this.detailsPath);
  }
}
