/*
 * Gives a new site its software offer and its first alerts, depending on its kind and its trouble.
 * An office also gets a history of cleared alerts. The order matters: the update can start only
 * once it is offered, and followTroubles comes last because it derives the current alerts from the
 * finished state, including the one about new software.
 */
import type { ApiAlertType } from '../../../src/common/vocabulary/api-enums.ts';
import type { Device } from '../../devices/state/device.ts';
import { offerUpdate, startUpdate } from '../../sites/rules/maintenance.ts';
import type { Site } from '../../sites/site.ts';
import type { AlertSubject } from '../state/alerts.ts';
import { followTroubles } from './alerts.ts';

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

/** Creates the software update and the alerts that a site has at the start. Needs the devices and clients. */
export function startMonitoring(site: Site): void {
  const { start } = site;
  if (start.kind === 'office') addPastAlerts(site);
  // Includes isUpdating so that a version is on offer when startUpdate runs below.
  if (start.kind === 'office' || start.isUpdating || start.trouble) {
    offerUpdate(site, { version: '4.3.0', changeLogByLocale });
  }
  if (start.kind === 'workshop') {
    offerUpdate(site, {
      version: '5.0.0',
      changeLogByLocale: { en: ['Devices start twice as fast'] },
      hasStartUpSoftware: true,
    });
  }
  if (start.isUpdating) startUpdate(site);
  followTroubles(site);
}

/** Adds a cleared alert of each type for which the site has a suitable device, stack or client. */
function addPastAlerts({ alerts, clients, devices, now }: Site): void {
  // Without a device, the result is undefined. This passes through the conditions in the list
  // below, and the entry is then skipped.
  const about = (device?: Device): AlertSubject | undefined => device && { deviceIds: [device.id] };
  const device = about(devices.all[0]);
  // Needs at least nine ports and no stack, since the alerts about the ports of stack members have
  // types of their own.
  const largeSwitch = about(devices.all.find(({ ports, stackId }) => ports.length > 8 && !stackId));
  const stack = devices.stacks.length > 0 ? { stackId: devices.stacks[0].id } : undefined;
  // Names a single switch of the stack, even for the types about several members.
  const member = stack && { ...stack, ...about(devices.all.find((each) => each.stackId === stack.stackId)) };
  // An empty object counts as a subject, so siteDown is raised although it names nothing.
  // Undefined means that the site lacks what the alert is about.
  const past: [ApiAlertType, AlertSubject | undefined][] = [
    ['deviceDown', device && { ...device, properties: { unexpectedReboot: true } }],
    ['deviceNotUpdated', device],
    ['deviceUnderpowered', device && { ...device, properties: { minimumInputPowerInWatts: 18 } }],
    ['poePseFault', largeSwitch],
    ['poePsePortDenied', largeSwitch],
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
    // The alerts began seven hours apart: entry 0 began 3 × 7 = 21 hours ago, entry 1 began 28
    // hours ago and entry 18, the last, 147 hours ago. Skipped entries count too, so the times of
    // the others don't depend on what the site has.
    const since = now - (index + 3) * 7 * 3600;
    // The alert is cleared as soon as it is raised, with a time half an hour after it began.
    if (subject) alerts.raise({ type, ...subject, since }).clearedTime = since + 1800;
  }
}
