/*
 * Turns a node of the topology into a flat list of text rows, which the template prints one below
 * the other. The device, the stack and the wired client each have a method that returns rows in
 * the order of display, and the one for stacks calls the one for devices for its members. A
 * missing fact becomes a row with an empty value, and a single filter at the end removes such
 * rows.
 */
import { I18nPluralPipe } from '@angular/common';
import { Component, computed, inject, input } from '@angular/core';
import { type ClientListItem } from '@common/clients/client-list-item';
import { type Device } from '@common/devices/device';
import { type DeviceStack } from '@common/devices/device-stack';
import { InventoryFormatterService } from '@common/devices/inventory-formatter-service';
import { AlertSeverity } from '@common/monitoring/alert-severity';
import { type SiteGraphTopologyNode } from '@common/monitoring/site-graph-topology';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { PluralService } from '@mobile/components/plural-service';
import { TranslateService } from '@ngx-translate/core';

interface TopologyDetailRow {
  /** Already translated. */
  value: string;
  /**
   * Goes on the row itself, while `colorClass` goes on its icon.
   */
  cssClass?: string;
  /** The icon of a problem or an alert. */
  iconClass?: string;
  /**
   * Has an effect only together with `iconClass`.
   */
  colorClass?: string;
  /**
   * Gives the row the style of an alert instead of the one for problems.
   */
  isAlert?: boolean;
}

/** Separates groups of rows. */
const BLANK_ROW: TopologyDetailRow = { value: '\u00a0' };

/** The most important facts about a node of the topology. */
@Component({
  selector: 'lib-site-topology-node-detail',
  providers: [I18nPluralPipe],
  template: `
    @for (row of detailRows(); track $index) {
      <div
        [class]="'detail-row ' + (row.cssClass ?? '')"
        [class.problems-row]="row.iconClass && !row.isAlert"
        [class.alert-row]="row.isAlert"
      >
        @if (row.iconClass) {
          <i [class]="row.iconClass + ' ' + row.colorClass" aria-hidden="true"></i>
        }
        {{ row.value }}
      </div>
    }
  `,
  styleUrl: './site-topology-node-detail-component.scss',
})
export class SiteTopologyNodeDetailComponent {
  readonly node = input<SiteGraphTopologyNode>();
  readonly explodeStack = input(false);

  private readonly translate = inject(TranslateService);
  private readonly inventoryFormatterService = inject(InventoryFormatterService);
  private readonly i18nPluralPipe = inject(I18nPluralPipe);
  /**
   * Unlike `I18nPluralPipe`, this pipe isn't among the component's own providers, so an injector
   * further up must provide it.
   */
  private readonly replacePipe = inject(ReplacePipe);
  private readonly plural = inject(PluralService);
  /**
   * Both mappings use `plural` while they are initialized, so it must stay above them.
   */
  private readonly clientsTextMapping = this.plural.createPluralMapping('devices-topology.detail-connected-clients');
  private readonly devicesTextMapping = this.plural.createPluralMapping('devices-topology.detail-devices');

  protected readonly detailRows = computed(() => {
    // Without a node, all three are undefined and the list is empty. `BLANK_ROW` passes the filter
    // below because its non-breaking space is a non-empty string.
    const { device, deviceStack, wiredClient } = this.node() ?? {};
    return [
      ...(device ? this.describeDevice(device) : []),
      ...(deviceStack ? this.describeDeviceStack(deviceStack) : []),
      ...(wiredClient ? this.describeClient(wiredClient) : []),
    ].filter(({ value }) => value);
  });

  /**
   * `isMember` is true for a device that is listed below its stack. The stack's name is already in
   * the title there, so the device shows only its role.
   */
  private describeDevice(device: Device, isMember = false): TopologyDetailRow[] {
    const { name, serialNumber, deviceStackId, operationalState, model } = device;
    const role = this.toText(device.deviceStackRole?.getStr());
    const title =
      this.explodeStack() && !isMember ? this.inventoryFormatterService.getMemberRoleStack(device.id) : role;
    const clients = device.getClientsCount();
    // A switch of a stack starts with the title and then its name, such as "Conductor" and
    // "Lobby". Any other device has its name as the title, and the second row drops out. Its
    // serial number is left out if it equals the name. The clients are counted if the device is
    // active or has no known state.
    return [
      { value: (deviceStackId ? title : name) ?? '', cssClass: 'label-title' },
      { value: (deviceStackId && name) || '' },
      { value: this.toText(operationalState?.getStr()), cssClass: operationalState?.getColorClass() },
      BLANK_ROW,
      { value: device.ipAddress ?? '' },
      { value: device.macAddress?.getFormattedStr().toUpperCase() ?? '' },
      { value: deviceStackId || name !== serialNumber ? serialNumber : '' },
      {
        value: device.capabilities.wireless
          ? this.toText(model.getStr())
          : `${this.toText(model.getVersion())} ${this.toText(model.getStrShort())}`,
      },
      ...this.describeProblems(device),
      ...(!operationalState || device.isActive()
        ? [
            BLANK_ROW,
            {
              value: this.replacePipe.transform(this.i18nPluralPipe.transform(clients, this.clientsTextMapping), {
                clientCount: clients,
              }),
            },
          ]
        : []),
    ];
  }

  /** All problems of the device in one row. The most severe ones come first. */
  private describeProblems(device: Device): TopologyDetailRow[] {
    // The swapped operands put the highest severity first. Problems of equal severity are sorted
    // by their text, so their order doesn't depend on that of the device's list. `map` has made a
    // new array, so sorting leaves that list as it is.
    const problems = device
      .getProblems()
      .map(({ strProblem, severity }) => ({ severity, text: this.toText(strProblem) }))
      .sort((one, other) => other.severity.compareTo(one.severity) || one.text.localeCompare(other.text));
    // After the sorting, the first problem decides the color for the whole row. Without problems
    // the text is empty and the row is filtered out.
    const isMajor = problems.at(0)?.severity === AlertSeverity.MAJOR;
    return [
      {
        value: problems.map(({ text }) => text).join(', '),
        iconClass: 'kob-alert',
        colorClass: isMajor ? 'error-icon' : 'warning-icon',
      },
    ];
  }

  private describeDeviceStack(stack: DeviceStack): TopologyDetailRow[] {
    const members = stack.memberList.map(({ device }) => device);
    // With `explodeStack`, only the alerts of the stack itself are asked for, not those of its
    // members.
    const alert = this.explodeStack() ? stack.getStackSpecificMostSevereAlert() : stack.getMostSevereAlert();
    // If the stack reports several most severe alerts, a general text replaces the text of a
    // single one, which would hide the others. The key is used only if there is an alert.
    const alertKey =
      !this.explodeStack() && stack.hasMultipleMostSevereAlert()
        ? 'alert-status.text-multiple-devices-problems'
        : alert?.type?.getStrActiveNoEntity();
    // The number and its noun come from separate steps: one member gives "1 device" in English. A
    // blank row precedes each member and so separates it from what is above.
    return [
      { value: stack.name ?? '', cssClass: 'label-title' },
      { value: `${members.length} ${this.i18nPluralPipe.transform(members.length, this.devicesTextMapping)}` },
      {
        value: alert ? this.toText(alertKey) : '',
        iconClass: alert?.severity.getIconClass(),
        colorClass: alert?.severity.getColorClass(),
        isAlert: true,
      },
      ...members.flatMap((device) => [BLANK_ROW, ...this.describeDevice(device, true)]),
    ];
  }

  private describeClient({ name, ipAddress, macAddress }: ClientListItem): TopologyDetailRow[] {
    // Upper case on both sides makes the comparison below independent of the spelling. A client
    // named `02:00:00:00:00:0a` has that address as its title, so the address row stays empty and
    // is dropped.
    const address = macAddress.getFormattedStr().toUpperCase();
    return [
      { value: name, cssClass: 'label-title' },
      { value: ipAddress ?? '' },
      { value: address === name.toUpperCase() ? '' : address },
    ];
  }

  private toText(key: string | undefined): string {
    // A missing key gives an empty string without a lookup, and the filter in `detailRows` removes
    // a row that has no other text.
    return key ? (this.translate.instant(key) as string) : '';
  }
}
