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

/**
 * A list of switches and stacks, one of which is open. The template inside the tag shows the ports of the open one, and
 * gets its devices as context.
 */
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
  /** Includes the members of stacks. */
  readonly devices = input.required<Device[]>();
  readonly deviceStackList = input<DeviceStack[]>([]);

  protected readonly ports = contentChild.required(TemplateRef);
  protected readonly deviceEntities = computed<DeviceEntity[]>(() => [
    ...this.devices().filter(({ deviceStackId }) => !deviceStackId),
    ...this.deviceStackList(),
  ]);
  protected readonly selectedDeviceEntity = linkedSignal(() => this.deviceEntities().at(0));
  /** For a stack all its members, beginning with the conductor. */
  protected readonly selectedDevices = computed(() => {
    const id = this.selectedDeviceEntity()?.id;
    const rankOf = ({ deviceStackRole }: Device) => deviceStackRole?.getMemberItem().sortRank ?? Infinity;
    return this.devices()
      .filter((device) => id && [device.id, device.deviceStackId].includes(id))
      .sort((one, other) => rankOf(one) - rankOf(other));
  });

  private readonly injector = inject(Injector);

  /** Scrolls to the tapped entry, since closing another one can move it off the screen. */
  protected onDeviceSelect(entity: DeviceEntity, row: HTMLElement): void {
    this.selectedDeviceEntity.set(entity);
    afterNextRender(() => row.scrollIntoView({ block: 'nearest' }), { injector: this.injector });
  }
}
