import { Directive, inject } from '@angular/core';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TranslateService } from '@ngx-translate/core';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/** What the pages have in common that tell what became of a replacement. None of them has a way back. */
@Directive()
export abstract class ReplaceOutcomeBase {
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  private readonly flowData = this.stepBaseService.cacheData;
  protected readonly oldDevice = this.flowData.oldDevice!;
  protected readonly device = this.flowData.device!;

  protected readonly title: string = 'replace-device.title';
  protected readonly header: string = this.fill('replace-device.header');
  protected readonly icon: string = this.oldDevice.model.getReplacementIcon();
  protected readonly hasAlertsButton: boolean = false;

  protected fill(textKey: string): string {
    return this.replacePipe.transform(this.translateService.instant(textKey) as string, {
      deviceName: this.flowData.getOldDeviceName(),
      deviceSerialNumber: this.device.serialNumber,
    });
  }
}
