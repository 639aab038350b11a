/*
 * Maps the paths below a device to its details page and to the pages and route groups opened from
 * there. Code is loaded when a path is first opened, and guards run before a page is shown.
 * Actions for single devices send members of a stack back to the details page, while other paths
 * use the inventory guard.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { freshInventory } from '@mobile/site-services/guards/fresh-inventory';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';
import { InventoryService } from '@mobile/site-services/inventory-service';
import { SiteInjectorHolder } from '@mobile/site-services/site-injector-holder';
import { deviceEntityRoutes } from './device-entity-routes';

/**
 * For pages that can't be opened for a member of a stack: the page of the stack has ways of its own to remove a member.
 */
const isInNoStack: CanActivateFn = (_route, { url }) =>
  !inject(SiteInjectorHolder).get(InventoryService).getCurrentDevice()?.deviceStackId ||
  inject(Router).parseUrl(url.replace(/\/(device-action|create-stack)\b.*/, ''));

/**
 * The check for administrators comes first, then the one for stacks. For a member of a stack, a
 * URL ending in `/device-action/remove` is cut before `/device-action`, which leaves the path of
 * the details page.
 */
const forSingleDevices = { canActivate: [...forAdministrators.canActivate, isInNoStack] };

export const deviceDetailsRoutes: Routes = [
  {
    path: '',
    pathMatch: 'full',
    loadComponent: () => import('./device-details/device-details-page').then((m) => m.DeviceDetailsPage),
  },
  {
    path: 'device-action/remove',
    ...forSingleDevices,
    loadComponent: () => import('./remove/remove-device-page').then((m) => m.RemoveDevicePage),
  },
  {
    path: 'device-action/switch-to-local-management',
    ...forSingleDevices,
    loadComponent: () =>
      import('./local-management/switch-to-local-management-page').then((m) => m.SwitchToLocalManagementPage),
  },
  {
    path: 'lan-parameters',
    canActivate: [freshInventory],
    loadComponent: () => import('./lan-parameters/lan-parameters-page').then((m) => m.LanParametersPage),
  },
  {
    path: 'ethernet-port',
    loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.ethernetPortRoutes),
  },
  { path: 'trunk-port', loadChildren: () => import('@mobile/ports/port-routes').then((m) => m.trunkPortRoutes) },
  {
    path: 'radio-details',
    canActivate: [...forAdministrators.canActivate, freshInventory],
    // Both guards go into one array, because a second `canActivate` key would replace the first.
    loadComponent: () => import('./radio-details/radio-details-page').then((m) => m.RadioDetailsPage),
  },
  {
    path: 'radio-assignment',
    canActivate: [freshInventory],
    loadComponent: () => import('./radio-assignment/radio-assignment-page').then((m) => m.RadioAssignmentPage),
  },
  {
    path: 'create-stack',
    ...forSingleDevices,
    // The redirect for stack members cuts everything from `/create-stack` on, so it also covers
    // the child paths loaded here.
    loadChildren: () => import('@mobile/onboarding/stack-routes').then((m) => m.createStackRoutes),
  },
  ...deviceEntityRoutes,
];
