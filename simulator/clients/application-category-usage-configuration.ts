import { flag, read } from '../body.ts';
import type { Route, SiteCall } from '../route.ts';

const path = 'applicationCategoryUsageConfiguration';

/** Whether the app shows application categories. The setting doesn't change the figures. */
export const applicationCategoryUsageConfiguration: Route<SiteCall>[] = [
  {
    method: 'GET',
    path,
    answer: ({ site: { clients } }) => ({
      isApplicationCategorizationEnabled: clients.isApplicationCategorizationEnabled,
    }),
  },
  {
    method: 'PUT',
    path,
    answer: ({ site, body }) => {
      Object.assign(site.clients, read(body, { isApplicationCategorizationEnabled: flag }));
    },
  },
];
