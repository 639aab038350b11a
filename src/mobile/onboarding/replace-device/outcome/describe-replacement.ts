/*
 * Gathers in one object what the pages of both replacement flows display. It calls `inject`, so it
 * must run in an injection context, for example in a field initializer. Both devices must be in
 * the cache by then; `ReplaceAddNewDeviceBase` stores the new one.
 */
import { inject } from '@angular/core';
import { WorkFlowType } from '@common/onboarding/work-flow-type';
import { ReplacePipe } from '@common/vocabulary/replace-pipe';
import { TranslateService } from '@ngx-translate/core';
import { ReplaceDeviceStepService } from '../../steps/replace-device-step-service';

/** The texts and icons for the pages that replace a device and show the result. */
export function describeReplacement() {
  const { cacheData, currentWorkFlowType } = inject(ReplaceDeviceStepService);
  const replacePipe = inject(ReplacePipe);
  const translateService = inject(TranslateService);

  // In the router flow the injected service is really `ReplaceGatewayStepService`, so the work
  // flow type tells the flows apart.
  const isGateway = currentWorkFlowType === WorkFlowType.ReplaceGateway;
  const oldDevice = cacheData.oldDevice!;
  const device = cacheData.device!;
  // `values` are spread last, so a caller can add names or override the two defaults.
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
    /** Fills the names of both devices into a text. */
    fill,
  };
}
