/*
 * Prepares what an outcome page shows, choosing between gateway and device wording by the current
 * workflow. The values are read once from the step service's cache, at construction.
 */
import { Directive, inject } from '@angular/core';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TranslateService } from '@ngx-translate/core';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/** What the pages have in common that carry out a replacement and tell what became of it. None has a way back. */
@Directive()
export abstract class ReplaceOutcomeBase {
  protected readonly stepBaseService = inject(ReplaceDeviceStepService);
  private readonly replacePipe = inject(ReplacePipe);
  private readonly translateService = inject(TranslateService);

  protected readonly isGateway = this.stepBaseService.currentWorkFlowType === WorkFlowType.ReplaceGateway;
  /**
   * Both devices must be in the cache before the page opens; the assertions only quiet the type
   * checker.
   */
  protected readonly oldDevice = this.stepBaseService.cacheData.oldDevice!;
  protected readonly device = this.stepBaseService.cacheData.device!;
  protected readonly title = this.isGateway ? 'replace-gateway.title' : 'replace-device.title';
  /**
   * A plain key for a gateway, finished text otherwise. `fill` reads the services and `device`, so
   * those fields must stay above this one.
   */
  protected readonly header = this.isGateway ? 'replace-gateway.header' : this.fill('replace-device.header');
  protected readonly icon = this.isGateway ? 'kob-replace-gateway' : this.oldDevice.model.getReplacementIcon();

  /**
   * Entries in `values` win over the two defaults, because they are spread last.
   */
  protected fill(textKey: string, values: Record<string, string> = {}): string {
    return this.replacePipe.transform(this.translateService.instant(textKey) as string, {
      deviceName: this.stepBaseService.cacheData.getOldDeviceName(),
      deviceSerialNumber: this.device.serialNumber,
      ...values,
    });
  }
}
