/*
 * Puts a new site into its initial condition for monitoring. It first changes the last device to
 * match the ordered trouble, then raises alerts from the state of the devices, and finally offers
 * and starts the software update if the site calls for it. An office also gets a history of
 * cleared alerts. Alerts are raised with their age in seconds, not with a point in time.
 */
import type { ApiAlertType } from '../../src/common/vocabulary/api-enums.ts';
import type { Device } from '../devices/device.ts';
import type { Port } from '../ports/ports.ts';
import type { AlertSubject } from './alerts.ts';
import type { Site } from '../sites/site.ts';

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
  const { start, devices, maintenance } = site;
  // Undefined for a site without devices, where neither kind of trouble then changes anything.
  const last = devices.all.at(-1);
  if (start.trouble === 'major' && last) {
    last.operationalState = 'down';
    // raiseAlerts takes the age of the alert from this time: now - (now - 3600) makes it one hour
    // old.
    last.startedAt = site.now - 3600;
  }
  if (start.trouble === 'minor' && last) last.isUpToDate = false;

  if (start.kind === 'office') addPastAlerts(site);
  // Has to follow the changes to the last device, since it reads operationalState and isUpToDate
  // from there.
  raiseAlerts(site);
  // Includes isUpdating so that a version is on offer before the update starts.
  if (start.kind === 'office' || start.isUpdating || start.trouble) maintenance.offer('4.3.0', changeLogByLocale);
  if (start.isUpdating) maintenance.start();
}

/** One alert of every type, over and done with, as far as the site has what they are about. */
function addPastAlerts({ alerts, clients, devices, now }: Site): void {
  const about = (device?: Device): AlertSubject | undefined => device && { deviceIds: [device.id] };
  const device = about(devices.all[0]);
  const stack = devices.stacks.length > 0 ? { stackId: devices.stacks[0].id } : undefined;
  // Combines the first stack with the first device that belongs to it. Without a stack it is
  // undefined, and the entries about members are skipped.
  const member = stack && { ...stack, ...about(devices.all.find((each) => each.stackId === stack.stackId)) };
  const past: [ApiAlertType, AlertSubject | undefined][] = [
    ['deviceDown', device && { ...device, properties: { unexpectedReboot: true } }],
    ['deviceNotUpdated', device],
    ['deviceUnderpowered', device && { ...device, properties: { minimumInputPowerInWatts: 18 } }],
    ['poePseFault', device],
    ['poePsePortDenied', device],
    ['siteDown', {}],
    ['newSoftwareAvailable', { properties: { newSoftwareVersion: '4.2.1' } }],
    ['watchlistEntityDown', clients.all.length > 0 ? { clientId: clients.all[0].id } : undefined],
    ['stackDown', stack],
    ['stackMiswired', stack],
    [
      'stackRedundancyTopologyMismatch',
      stack && { ...stack, properties: { detectedStackRedundancyTopology: 'chain' } },
    ],
    ['stackMemberDown', member],
    ['stackMembersDown', member],
    ['stackMemberPoePseFault', member],
    ['stackMembersPoePseFault', member],
    ['stackMemberPoePsePortDenied', member],
    ['stackMembersPoePsePortDenied', member],
    ['stackMemberNotUpdated', member],
    ['stackMembersNotUpdated', member],
  ];
  for (const [index, [type, subject]] of past.entries()) {
    // Entry 0 gives 3 × 7 × 3600 = 75,600 seconds, which is 21 hours, and each further entry is
    // seven hours older. Skipped entries count too.
    const secondsAgo = (index + 3) * 7 * 3600;
    // Cleared half an hour after it began: entry 0 began 21 hours ago and ended 20.5 hours ago.
    if (subject) alerts.raise(type, subject, secondsAgo).clearedTime = now - secondsAgo + 1800;
  }
}

/** What is wrong from the start. */
function raiseAlerts({ alerts, devices, now }: Site): void {
  // The checks for power and ports are independent of each other, so one device can get several
  // alerts.
  for (const { id, isUnderpowered, isUpToDate, operationalState, ports, startedAt } of devices.all) {
    const about: AlertSubject = { deviceIds: [id] };
    // True if at least one port has the trouble, so a device gets one alert however many of its
    // ports are affected.
    const hasPort = (trouble: Port['poeTrouble']) => ports.some(({ poeTrouble }) => poeTrouble === trouble);
    // A device that is down gets no alert about its software, even if that is outdated. The other
    // one is raised as two hours old.
    if (operationalState === 'down') alerts.raise('deviceDown', about, now - startedAt);
    else if (!isUpToDate) alerts.raise('deviceNotUpdated', about, 7200);
    // This alert is raised as one day old, since 86,400 seconds are 24 hours.
    if (isUnderpowered) {
      alerts.raise('deviceUnderpowered', { ...about, properties: { minimumInputPowerInWatts: 25 } }, 86_400);
    }
    // The ages differ, so on a device with both kinds of trouble the fault is 2.5 hours old and
    // the denied port a little over one hour.
    if (hasPort('fault')) alerts.raise('poePseFault', about, 9000);
    if (hasPort('denied')) alerts.raise('poePsePortDenied', about, 4000);
  }
}
