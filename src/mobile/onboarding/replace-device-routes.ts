/*
 * Declares three route trees for replacing a device, each with a start page at its empty path and
 * the later steps beside it. The step service is provided on the parent route, so the start page
 * and the steps of a tree share one instance and its cache. `isBegun` opens a step only once that
 * cache holds the old device. Otherwise it cuts the address at the last slash, so
 * ".../7/replace-device-error" leads to ".../7". Step paths must therefore stay one segment long.
 */
import { inject } from '@angular/core';
import { type CanActivateChildFn, mapToCanActivate, Router, type Routes } from '@angular/router';
import { ReplaceDeviceGuard } from './replace-device/find/replace-device-guard';
import { ReplaceGatewayGuard } from './replace-device/find/replace-gateway-guard';
import { ReplaceDeviceStepService } from './steps/replace-device-step-service';
import { ReplaceGatewayStepService } from './steps/replace-gateway-step-service';
import { StepBaseService } from './steps/step-base-service';

/** If a page of the flow is opened from outside, the first page opens instead: it knows which device to replace. */
const isBegun: CanActivateChildFn = (_route, { url }) =>
  !!inject(ReplaceDeviceStepService).cacheData.oldDevice || inject(Router).parseUrl(url.slice(0, url.lastIndexOf('/')));

/**
 * Spread into both step lists, so these pages are siblings of the other steps and get the same
 * `isBegun` check and the same step service.
 */
const permissionRoutes: Routes = [
  {
    path: 'enable-location',
    loadComponent: () => import('./permissions/enable-location-page').then((m) => m.EnableLocationPage),
  },
  {
    path: 'enable-bluetooth',
    loadComponent: () => import('./permissions/enable-bluetooth-page').then((m) => m.EnableBluetoothPage),
  },
];

/**
 * Used by the single device tree and by the stack tree, which differ only in their start page and
 * in the id in the address.
 */
const deviceStepRoutes: Routes = [
  {
    path: 'replace-add-new-device',
    canActivate: mapToCanActivate([ReplaceDeviceGuard]),
    loadComponent: () =>
      import('./replace-device/find/replace-add-new-device-page').then((m) => m.ReplaceAddNewDevicePage),
  },
  ...permissionRoutes,
  {
    path: 'replace-device-configuration',
    loadComponent: () =>
      import('./replace-device/outcome/replace-device-configuration-page').then(
        (m) => m.ReplaceDeviceConfigurationPage,
      ),
  },
  {
    path: 'replace-device-configured',
    loadComponent: () =>
      import('./replace-device/outcome/replace-device-configured-page').then((m) => m.ReplaceDeviceConfiguredPage),
  },
  {
    path: 'replace-device-error',
    loadComponent: () =>
      import('./replace-device/outcome/replace-device-error-page').then((m) => m.ReplaceDeviceErrorPage),
  },
];

/**
 * The paths are the same as in `deviceStepRoutes`, and only the pages and the guard differ. Shared
 * code relies on that: `ReplaceDeviceConfigurationBase` navigates to "replace-device-error" in
 * both flows.
 */
const gatewayStepRoutes: Routes = [
  {
    path: 'replace-add-new-device',
    canActivate: mapToCanActivate([ReplaceGatewayGuard]),
    loadComponent: () =>
      import('./replace-device/find/replace-gateway-add-new-device-page').then((m) => m.ReplaceGatewayAddNewDevicePage),
  },
  ...permissionRoutes,
  {
    path: 'replace-device-configuration',
    loadComponent: () =>
      import('./replace-device/outcome/replace-gateway-configuration-page').then(
        (m) => m.ReplaceGatewayConfigurationPage,
      ),
  },
  {
    path: 'replace-device-configured',
    loadComponent: () =>
      import('./replace-device/outcome/replace-gateway-configured-page').then((m) => m.ReplaceGatewayConfiguredPage),
  },
  {
    path: 'replace-device-error',
    loadComponent: () =>
      import('./replace-device/outcome/replace-gateway-error-page').then((m) => m.ReplaceGatewayErrorPage),
  },
];

/**
 * `useExisting` makes both tokens lead to one object. With `useClass`, code that asks for
 * `StepBaseService` would get a second object with a cache of its own. Two trees use this array,
 * but each parent route creates its own instance from it.
 */
const deviceProviders = [ReplaceDeviceStepService, { provide: StepBaseService, useExisting: ReplaceDeviceStepService }];

/** Replaces a single device. Its id is in the address. */
export const replaceDeviceRoutes: Routes = [
  {
    path: ':id',
    providers: deviceProviders,
    children: [
      {
        path: '',
        pathMatch: 'full',
        // Opens only when nothing follows the id, because of the full match. Longer addresses go
        // to the sibling below. This page stays outside `isBegun`, which redirects to it: under
        // that guard, the redirect would end in itself.
        loadComponent: () => import('./replace-device/start/replace-device-page').then((m) => m.ReplaceDevicePage),
      },
      { path: '', canActivateChild: [isBegun], children: deviceStepRoutes },
    ],
  },
];

/** Replaces a member of the selected stack. */
export const replaceStackDeviceRoutes: Routes = [
  {
    path: '',
    providers: deviceProviders,
    children: [
      {
        path: '',
        pathMatch: 'full',
        loadComponent: () =>
          import('./replace-device/start/replace-device-stack-page').then((m) => m.ReplaceDeviceStackPage),
      },
      { path: '', canActivateChild: [isBegun], children: deviceStepRoutes },
    ],
  },
];

/** Replaces the primary Wi-Fi router. Its id is in the address. */
export const replaceGatewayRoutes: Routes = [
  {
    path: ':id',
    providers: [
      ReplaceGatewayStepService,
      { provide: ReplaceDeviceStepService, useExisting: ReplaceGatewayStepService },
      { provide: StepBaseService, useExisting: ReplaceGatewayStepService },
    ],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // Both aliases above lead to the one `ReplaceGatewayStepService`. So `isBegun` and the
        // shared base classes, which ask for `ReplaceDeviceStepService`, work with the cache of
        // the router flow without knowing it.
        loadComponent: () => import('./replace-device/start/replace-gateway-page').then((m) => m.ReplaceGatewayPage),
      },
      { path: '', canActivateChild: [isBegun], children: gatewayStepRoutes },
    ],
  },
];
