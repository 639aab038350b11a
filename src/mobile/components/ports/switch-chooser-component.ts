import { NgTemplateOutlet } from '@angular/common';
import {
  afterNextRender,
  Component,
  computed,
  contentChild,
  inject,
  Injector,
  input,
  linkedSignal,
  TemplateRef,
} from '@angular/core';
import { type Device } from '@common/devices/device';
import { type DeviceEntity } from '@common/devices/device-entity';
import { type DeviceStack } from '@common/devices/device-stack';

/** Switches and stacks, of which one is open. The template placed inside shows its ports, with its devices as context. */
@Component({
  selector: 'app-switch-chooser',
  imports: [NgTemplateOutlet],
  template: `
    <div class="card">
      @for (entity of deviceEntities(); track entity.id) {
        <div #row>
          <button
            type="button"
            class="row"
            [class.selected]="entity.id === selectedDeviceEntity()?.id"
            [attr.aria-expanded]="entity.id === selectedDeviceEntity()?.id"
            (click)="onDeviceSelect(entity, row)"
          >
            <i [class]="entity.getIcon()" aria-hidden="true"></i>
            <b class="grow" translate="no">{{ entity.name }}</b>
            @if (devices().length > 1) {
              <i
                class="caret"
                [class]="entity.id === selectedDeviceEntity()?.id ? 'kob-carat-up' : 'kob-carat-down'"
                aria-hidden="true"
              ></i>
            }
          </button>
          @if (entity.id === selectedDeviceEntity()?.id) {
            <ng-container *ngTemplateOutlet="ports(); context: { $implicit: selectedDevices() }" />
          }
        </div>
      }
    </div>
  `,
  styleUrl: './switch-chooser-component.scss',
})
export class SwitchChooserComponent {
  /** The members of stacks included. */
  readonly devices = input.required<Device[]>();
  readonly deviceStackList = input<DeviceStack[]>([]);

  protected readonly ports = contentChild.required(TemplateRef);
  protected readonly deviceEntities = computed<DeviceEntity[]>(() => [
    ...this.devices().filter(({ deviceStackId }) => !deviceStackId),
    ...this.deviceStackList(),
  ]);
  protected readonly selectedDeviceEntity = linkedSignal(() => this.deviceEntities().at(0));
  /** Of a stack all members, the conductor first. */
  protected readonly selectedDevices = computed(() => {
    const id = this.selectedDeviceEntity()?.id;
    const rankOf = ({ deviceStackRole }: Device) => deviceStackRole?.getMemberItem().sortRank ?? Infinity;
    return this.devices()
      .filter((device) => id && [device.id, device.deviceStackId].includes(id))
      .sort((one, other) => rankOf(one) - rankOf(other));
  });

  private readonly injector = inject(Injector);

  /** The one that closes may take this one out of sight. */
  protected onDeviceSelect(entity: DeviceEntity, row: HTMLElement): void {
    this.selectedDeviceEntity.set(entity);
    afterNextRender(() => row.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }
}
