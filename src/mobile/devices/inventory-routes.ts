/*
 * Maps the inventory addresses of a site to pages: the two tabs, the details of a device or stack,
 * and the site-wide settings. The details routes run a guard before they open and hand over to
 * route lists of their own. The settings routes carry forAdministrators and mostly lead to route
 * lists in other folders, loaded on demand.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { DeviceEntityDetailsGuard } from '@mobile/site-services/guards/device-entity-details-guard';
import { forAdministrators } from '@mobile/site-services/guards/site-administrator-guard';

/**
 * mapToCanActivate turns the guard class into the function form that the router expects. Both
 * details routes share the result.
 */
const selectsEntity = { canActivate: mapToCanActivate([DeviceEntityDetailsGuard]) };

/**
 * Kept as a list of its own and spread into inventoryRoutes below, so a tab added here appears
 * there too. The empty path redirects to the device list.
 */
export const inventoryTabRoutes: Routes = [
  { path: '', pathMatch: 'full', redirectTo: 'device-list' },
  {
    path: 'device-list',
    loadComponent: () => import('./device-list/device-list-page').then((m) => m.DeviceListPage),
  },
  {
    path: 'topology',
    loadChildren: () => import('@mobile/monitoring/monitoring-routes').then((m) => m.topologyRoutes),
  },
];

/** The devices of a site, and the settings for all of them. */
export const inventoryRoutes: Routes = [
  ...inventoryTabRoutes,
  {
    path: 'device-details/:id',
    ...selectsEntity,
    loadChildren: () => import('./device-details-routes').then((m) => m.deviceDetailsRoutes),
  },
  {
    path: 'device-stack-details/:id',
    ...selectsEntity,
    // This route has no component, so the router passes its ":id" on to the child routes. The
    // stack pages rely on that when they read params.id from their own snapshot.
    loadChildren: () => import('./device-stack-details-routes').then((m) => m.deviceStackDetailsRoutes),
  },
  {
    path: 'radio-management',
    ...forAdministrators,
    loadComponent: () => import('./radio-management/radio-management-page').then((m) => m.RadioManagementPage),
  },
  {
    path: 'extend-network',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/extend-network-routes').then((m) => m.extendNetworkRoutes),
  },
  {
    path: 'replace-gateway',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/replace-device-routes').then((m) => m.replaceGatewayRoutes),
  },
  {
    path: 'replace-device',
    ...forAdministrators,
    loadChildren: () => import('@mobile/onboarding/replace-device-routes').then((m) => m.replaceDeviceRoutes),
  },
  {
    path: 'replace-stack-device',
    ...forAdministrators,
    // Stands beside the stack routes and not below them, so its address carries no stack id. The
    // menu for managing a stack navigates here.
    loadChildren: () => import('@mobile/onboarding/replace-device-routes').then((m) => m.replaceStackDeviceRoutes),
  },
  {
    path: 'loop-protection',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.loopProtectionRoutes),
  },
  {
    path: 'power-schedule',
    ...forAdministrators,
    loadChildren: () => import('@mobile/ports/switch-routes').then((m) => m.powerScheduleRoutes),
  },
  {
    path: 'dns-servers',
    ...forAdministrators,
    loadChildren: () => import('@mobile/networks/network-routes').then((m) => m.dnsServerRoutes),
  },
];
