import { type Routes } from '@angular/router';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';

/** What can be done with a device as well as with a stack, below the page about it. */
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
