import { inject } from '@angular/core';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TranslateService } from '@ngx-translate/core';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/** What the pages show that carry out a replacement and tell what became of it. */
export function describeReplacement() {
  const { cacheData, currentWorkFlowType } = inject(ReplaceDeviceStepService);
  const replacePipe = inject(ReplacePipe);
  const translateService = inject(TranslateService);

  const isGateway = currentWorkFlowType === WorkFlowType.ReplaceGateway;
  const oldDevice = cacheData.oldDevice!;
  const device = cacheData.device!;
  const fill = (textKey: string, values: Record<string, string> = {}): string =>
    replacePipe.transform(translateService.instant(textKey) as string, {
      deviceName: cacheData.getOldDeviceName(),
      deviceSerialNumber: device.serialNumber,
      ...values,
    });
  return {
    isGateway,
    oldDevice,
    device,
    title: isGateway ? 'replace-gateway.title' : 'replace-device.title',
    header: isGateway ? 'replace-gateway.header' : fill('replace-device.header'),
    icon: isGateway ? 'kob-replace-gateway' : oldDevice.model.getReplacementIcon(),
    /** A text with what is known of both devices. */
    fill,
  };
}
