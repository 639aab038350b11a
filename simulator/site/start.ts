/*
 * Gives a new site its software update and its first alerts, according to its start data. It reads
 * the devices and changes the last one, so they must exist before it runs.
 */
import type { Site } from './site.ts';

const changeLogByLocale = {
  en: [
    'Faster roaming between access points',
    'Voice clients keep their connection while a switch restarts',
    'Shared services show up sooner',
    'Loops are found on link aggregations too',
    'Fewer alerts for devices that restart on schedule',
    'Security fixes',
  ],
  de: [
    'Schnellerer Wechsel zwischen Access Points',
    'Sprachgeräte bleiben verbunden, während ein Switch neu startet',
    'Geteilte Dienste erscheinen früher',
    'Schleifen werden auch auf Link Aggregations erkannt',
    'Weniger Warnungen bei planmäßigen Neustarts',
    'Sicherheitskorrekturen',
  ],
};

/** The software update and the alerts that a site begins with, once its devices and clients are there. */
export function startMonitoring(site: Site): void {
  const { start, devices, maintenance, alerts } = site;
  // An updating site is included here, so `maintenance.start` below always follows an offer.
  if (start.kind === 'office' || start.isUpdating || start.trouble) maintenance.offer('4.3.0', changeLogByLocale);
  if (start.isUpdating) maintenance.start();
  // Undefined on a site without devices, which then gets no alert.
  const last = devices.all.at(-1);
  if (start.trouble === 'major' && last) {
    last.operationalState = 'down';
    // The device went down an hour ago, matching the 3600 passed to the alert.
    last.startedAt = site.now - 3600;
    alerts.raise('deviceDown', { deviceIds: [last.id] }, 3600);
  }
  if (start.trouble === 'minor' && last) {
    last.isUpToDate = false;
    alerts.raise('deviceNotUpdated', { deviceIds: [last.id] }, 7200);
  }
}
