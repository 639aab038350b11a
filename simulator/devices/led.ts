import type { Route, SiteCall } from '../route.ts';

/** The lights of a site count as on if those of one device are on. */
export const led: Route<SiteCall>[] = [
  {
    method: 'GET',
    path: 'led',
    answer: ({ site }) => {
      const modes = site.devices.all.map(({ ledMode }) => ledMode);
      return { ledMode: (['led_on', 'led_quiet'] as const).find((mode) => modes.includes(mode)) ?? 'led_off' };
    },
  },
];
