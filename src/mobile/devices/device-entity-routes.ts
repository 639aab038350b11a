/*
 * Lists the pages for restarting, locating, switch routing, port mirroring and jumbo frames, for
 * other route lists to spread into their own, as the stack routes do. The paths are relative, so
 * each page opens below the address of the device or stack that includes it. Dynamic imports load
 * the code of a page when its route is needed.
 */
import { type Routes } from '@angular/router';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';

/** The pages that exist for devices as well as for stacks. */
export const deviceEntityRoutes: Routes = [
  {
    path: 'device-action/restart',
    loadComponent: () => import('./restart/restart-page').then((m) => m.RestartPage),
  },
  {
    path: 'device-action/locate',
    loadComponent: () => import('./locate/locate-page').then((m) => m.LocatePage),
  },
  {
    path: 'switch-routing',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.switchRoutingRoutes),
  },
  {
    path: 'port-mirroring',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.portMirroringRoutes),
  },
  {
    path: 'jumbo-frame',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.jumboFrameRoutes),
  },
];
