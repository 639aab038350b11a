/*
 * Records when support data was last gathered, and resets a site by releasing its devices.
 */
import { releaseDevice } from '../devices/rules/coming-and-going.ts';
import type { Route, SiteCall } from '../route.ts';

export const techSupport: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'techSupport',
    answer: ({ site }) => ({ lastTechSupportDataGatheringTime: site.techSupportDataTime }),
  },
  {
    method: 'POST',
    path: 'techSupport',
    action: 'gatherTechSupportData',
    answer: ({ site }) => {
      // Only the time is kept; no data is collected.
      site.techSupportDataTime = site.now;
    },
  },
  {
    method: 'POST',
    path: 'techSupport',
    action: 'factoryReset',
    // The site itself remains, with its name and members.
    answer: ({ site }) => site.devices.all.forEach((device) => releaseDevice(site, device)),
  },
];
