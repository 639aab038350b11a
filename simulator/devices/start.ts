import type { Site } from '../site/site.ts';
import type { Device } from './devices.ts';

type Model = Pick<Device, 'model' | 'deviceType' | 'name'> & Partial<Device>;

const few: Model[] = [
  { name: 'Router', model: 'ELVARO', deviceType: 'accessPoint', deviceRole: 'gateway' },
  { name: 'Back office switch', model: 'BRANTEL_8G_POE_65W', deviceType: 'switch' },
  { name: 'Front door', model: 'TRESSIK', deviceType: 'accessPoint' },
];

/** The devices that a site begins with. */
export function startDevices(site: Site): void {
  if (site.start.kind === 'new') return;
  site.devices.all = few.map((model, index) => ({
    id: `${site.id}-device-${index + 1}`,
    serialNumber: `TV${site.id.slice(0, 4).toUpperCase()}000${index + 1}`,
    macAddress: `02:7F:5B:00:00:0${index + 1}`,
    bleMacAddress: `02:7F:5B:FF:00:0${index + 1}`,
    deviceRole: 'accessPoint',
    operationalState: 'active',
    startedAt: site.now - 12 * 86_400,
    isUpToDate: true,
    ...model,
  }));
}
