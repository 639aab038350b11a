import { Component, computed, inject, signal } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { type RadioItem } from '@mobile/components/forms/radio-group-block-component';
import { SharedModule } from '@mobile/components/shared-module';
import { ReplaceStartBase } from './replace-start-base';

/** Begins to replace a single device. */
@Component({
  selector: 'app-replace-device',
  imports: [SharedModule],
  templateUrl: './replace-device-page.html',
})
export class ReplaceDevicePage extends ReplaceStartBase {
  protected readonly pageName = 'replace-device';
  protected readonly text = 'replace-device.text';
  protected readonly members = signal<RadioItem<string>[]>([]).asReadonly();
  protected readonly oldDeviceId = signal<string>(inject(ActivatedRoute).snapshot.params['id']);

  private readonly oldDevice = computed(() => this.inventoryService.findDeviceById(this.oldDeviceId()));
  protected readonly oldDeviceName = computed(() => this.oldDevice()?.name);
  protected readonly icon = computed(() => this.oldDevice()?.model.getReplacementIcon());
}
