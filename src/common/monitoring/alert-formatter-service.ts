/*
 * Builds the texts that pages show for an alert. The alert and its type supply translation keys,
 * `translate` looks a key up and fills in its placeholders, and `getNames` collects the values for
 * them. A missing alert gives an empty text or list, so callers can pass null while nothing is
 * loaded. The lookups are synchronous, so the translations have to be loaded before these methods
 * are called.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { type Alert } from './alert';
import { type AlertDeviceData } from './alert-device-data';
import { AlertDetailsView } from './alert-type';
import { type PlaceholderValues, ReplacePipe } from '@common/vocabulary/replace-pipe';

/** When an alert was raised: a text before the time, the time, and a text after it. */
export interface RaisedTimeRow {
  before: string;
  value: string;
  after: string;
}

/** The texts of an alert, with the names of its devices, clients and so on. They are plain text, not HTML. */
@Injectable({ providedIn: 'root' })
export class AlertFormatterService {
  private readonly translateService = inject(TranslateService);
  private readonly replacePipe = new ReplacePipe();

  getTitle(alert: Alert | null | undefined): string {
    return alert ? this.translate(alert.title, this.getNames(alert)) : '';
  }

  getTitleShort(alert: Alert | null | undefined): string {
    return alert?.type ? this.translate(alert.type.getStrActiveShort(), this.getNames(alert)) : '';
  }

  /** `linkSoftwareUpdate` replaces the placeholder for the link to the software update. */
  getDescription(
    alert: Alert | null | undefined,
    linkSoftwareUpdate?: string,
    replacements: PlaceholderValues = {},
  ): string {
    // Later spreads win: the names of the alert replace entries of the same name in
    // `replacements`, and the update values replace both. For other views the last spread is
    // `false`, which adds nothing.
    if (!alert) {
      return '';
    }
    const isSoftwareUpdate = alert.type?.getView() === AlertDetailsView.firmwareUpdate;
    return this.translate(alert.description, {
      ...replacements,
      ...this.getNames(alert),
      ...(isSoftwareUpdate && {
        version: alert.newSoftwareVersion,
        plannedInstallationDate: alert.maintenanceInfo?.plannedInstallationDateCalendarFormatted,
        linkSoftwareUpdate,
      }),
    });
  }

  /** One text for each paragraph. */
  getDescriptionExtended(alert: Alert | null | undefined, replacements: PlaceholderValues = {}): string[] {
    // The translation behind this key is a list, hence the cast. Only `replacements` is filled in
    // here, not the names from `getNames`.
    const key = alert?.type?.getDescriptionExtended();
    return key ? this.replacePipe.transform(this.translateService.instant(key) as string[], replacements) : [];
  }

  getRaisedTimeRows(alert: Alert | null | undefined): RaisedTimeRow[] {
    if (!alert?.isActive()) {
      return [];
    }
    const before = this.translate('alert.raised.before');
    const after = this.translate('alert.raised.after');
    // With a single device, one row for the whole alert is enough, so the list stays empty and the
    // fallback below applies.
    const devices = alert.type?.isDeviceStacking() && alert.devicesData.length > 1 ? alert.devicesData : [];
    // The device name now opens the sentence, so the text before the time loses its capital:
    // "Since" becomes "role, name since". A device without a time gives no row.
    const rows = devices.flatMap((device) =>
      device.raisedTime
        ? [
            {
              before: `${this.nameDevice(device)} ${before.charAt(0).toLowerCase()}${before.slice(1)}`,
              value: device.raisedTime.getFormattedStrEx(),
              after,
            },
          ]
        : [],
    );
    // If two devices are listed but neither has a time, this still gives one row, with the time of
    // the alert itself.
    return rows.length > 0 ? rows : [{ before, value: alert.raisedTimeFormatted, after }];
  }

  private getNames(alert: Alert): PlaceholderValues {
    return {
      device: alert.deviceNameStr,
      clientId: alert.clientId,
      clientName: alert.clientName,
      ...(alert.type?.isDeviceStacking() && {
        stackName: alert.stackName,
        deviceRole: this.nameRole(alert.devicesData[0]),
      }),
    };
  }

  /**
   * Filtering out an empty role avoids a leading comma: the result is "role, name" or just "name".
   */
  private nameDevice(device: AlertDeviceData): string {
    return [this.nameRole(device), device.deviceName].filter((text) => text).join(', ');
  }

  private nameRole(device: AlertDeviceData | undefined): string {
    return device?.deviceStackRole ? this.translate(device.deviceStackRole.getStr()) : '';
  }

  /**
   * An empty key is returned as it is, without a lookup. `AlertType` relies on this, as its
   * getters return '' for texts that a type lacks.
   */
  private translate(key: string, values: PlaceholderValues = {}): string {
    return key && this.replacePipe.transform(this.translateService.instant(key) as string, values);
  }
}
