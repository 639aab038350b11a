/*
 * Maps the URLs of the switch settings to pages that are loaded only when they are first opened.
 * The power schedule pages sit under a common parent route that provides EditedPowerSchedule, so
 * they edit one shared instance instead of one each. Guards stand before pages that depend on data
 * being there: an open schedule or a network that has just been read. The segment and parameter
 * names are also written out in the pages and guards, so they have to be changed together.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { EditedPowerSchedule, isPowerScheduleOpen } from './power-schedule/edited-power-schedule';
import { SwitchRoutingNetworkGuard } from './switch-routing/switch-routing-network-guard';

/** The settings that apply to all switches of a site. */
export const loopProtectionRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./loop-protection/loop-protection-page').then((m) => m.LoopProtectionPage),
  },
  {
    path: 'bridge-priority',
    loadComponent: () => import('./loop-protection/bridge-priority-page').then((m) => m.BridgePriorityPage),
  },
];

/** These pages also exist below the page of a port. */
export const powerScheduleRoutes: Routes = [
  {
    path: '',
    providers: [EditedPowerSchedule],
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () => import('./power-schedule/power-schedule-page').then((m) => m.PowerSchedulePage),
      },
      {
        path: 'power-schedule-variable-day/:dayId',
        canActivate: [isPowerScheduleOpen],
        // The page reads "dayId" from the route, and PowerSchedulePage fills it with the id of the
        // chosen weekday.
        loadComponent: () =>
          import('./power-schedule/power-schedule-variable-day-page').then((m) => m.PowerScheduleVariableDayPage),
      },
      {
        path: 'power-schedule-port-assignment',
        canActivate: [isPowerScheduleOpen],
        // PowerSchedulePage navigates here by this path, relative to its own route. That works
        // because the parent route has an empty path and adds no segment of its own.
        loadComponent: () =>
          import('./power-schedule/power-schedule-port-assignment-page').then((m) => m.PowerSchedulePortAssignmentPage),
      },
    ],
  },
];

/** The settings of a single switch or stack. */
export const switchRoutingRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./switch-routing/switch-routing-page').then((m) => m.SwitchRoutingPage),
  },
  {
    path: 'switch-routing-network/:wiredNetworkId',
    canActivate: mapToCanActivate([SwitchRoutingNetworkGuard]),
    // mapToCanActivate turns the guard class into a function that injects it. Both the guard and
    // the page look up the network by "wiredNetworkId".
    loadComponent: () => import('./switch-routing/switch-routing-network-page').then((m) => m.SwitchRoutingNetworkPage),
  },
];

export const portMirroringRoutes: Routes = [
  {
    path: '',
    loadComponent: () => import('./port-mirroring/port-mirroring-page').then((m) => m.PortMirroringPage),
  },
];

export const jumboFrameRoutes: Routes = [
  { path: '', loadComponent: () => import('./jumbo-frame/jumbo-frame-page').then((m) => m.JumboFramePage) },
];
