/*
 * Maps the addresses below a stack's details to its pages: the details themselves, removal, the
 * switch to local management, the management of members and the adding of a switch. The pages
 * shared with devices are appended at the end. Each page is loaded on demand.
 */
import { type Routes } from '@angular/router';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { deviceEntityRoutes } from './device-entity-routes';

/** The pages of a stack. The ports and addresses of its members are set on the pages of the members. */
export const deviceStackDetailsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () =>
      import('./device-stack-details/device-stack-details-page').then((m) => m.DeviceStackDetailsPage),
  },
  {
    path: 'stack-action/remove',
    ...forAdministrators,
    loadComponent: () => import('./remove/remove-stack-page').then((m) => m.RemoveStackPage),
  },
  {
    path: 'device-action/switch-to-local-management',
    ...forAdministrators,
    loadComponent: () =>
      import('./local-management/switch-stack-to-local-management-page').then(
        (m) => m.SwitchStackToLocalManagementPage,
      ),
  },
  {
    path: 'device-stack-management',
    ...forAdministrators,
    children: [
      {
        path: '',
        pathMatch: 'full',
        // Shown at the bare "device-stack-management" address. The forAdministrators entry stands
        // on the parent route, so it isn't repeated on the two children.
        loadComponent: () =>
          import('./device-stack-management/device-stack-management-page').then((m) => m.DeviceStackManagementPage),
      },
      {
        path: 'device-action/remove',
        // Removes one member, whereas "stack-action/remove" above is for the stack as a whole. The
        // menu of the management page builds this address itself, so both must change together.
        loadComponent: () => import('./remove/remove-stack-member-page').then((m) => m.RemoveStackMemberPage),
      },
    ],
  },
  {
    path: 'add-stack-device',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/stack-routes').then((m) => m.addStackDeviceRoutes),
  },
  ...deviceEntityRoutes,
];
