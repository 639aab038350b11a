/*
 * Maps the addresses of the flow that extends a site to pages that load on demand. A parent route
 * with an empty path provides the step service and the guards, so its children share one service
 * instance and the cached answers in it: ExtendNetworkPage writes them, and guards such as
 * ExtendAddNewDevicesGuard read them. StepBaseService is an alias of that same instance. Through
 * it, pages that also serve the set-up of a new site, such as the permission pages, act on this
 * flow.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { ExtendAddNewDevicesGuard } from './extend-network/extend-add-new-devices-guard';
import { ExtendDeviceAddedGuard } from './extend-device-added/extend-device-added-guard';
import { ExtendDeviceStackAddedGuard } from './extend-device-added/extend-device-stack-added-guard';
import { ExtendNetworkWirelessGuard } from './extend-network-wireless/extend-network-wireless-guard';
import { ExtendNetworkStepService } from './steps/extend-network-step-service';
import { StepBaseService } from './steps/step-base-service';

/** Adds new devices to an existing site. */
export const extendNetworkRoutes: Routes = [
  {
    path: '',
    providers: [
      ExtendNetworkStepService,
      { provide: StepBaseService, useExisting: ExtendNetworkStepService },
      ExtendAddNewDevicesGuard,
      ExtendDeviceAddedGuard,
      ExtendDeviceStackAddedGuard,
      ExtendNetworkWirelessGuard,
    ],
    children: [
      {
        path: '',
        pathMatch: 'full',
        // An empty path is a prefix of every address, so 'full' limits this entry page to the bare
        // address of the flow.
        loadComponent: () => import('./extend-network/extend-network-page').then((m) => m.ExtendNetworkPage),
      },
      {
        path: 'extend-network-assistance',
        // ExtendNetworkPage.onShowMeHow() builds this address from a string if the site can be
        // extended by wire, so the two must stay equal.
        loadComponent: () => import('./extend-assistant/extend-assistant-page').then((m) => m.ExtendAssistantPage),
      },
      {
        path: 'extend-assistant-wired',
        loadComponent: () =>
          import('./extend-assistant/extend-assistant-wired-page').then((m) => m.ExtendAssistantWiredPage),
      },
      {
        path: 'extend-assistant-air',
        // onShowMeHow() comes straight here if the site can't be extended by wire.
        loadComponent: () =>
          import('./extend-assistant/extend-assistant-air-page').then((m) => m.ExtendAssistantAirPage),
      },
      {
        path: 'extend-assistant-air/extend-assistant-ap-placement',
        // A sibling of the route above, not its child, so this page isn't rendered inside that
        // one. The shorter route has no children to take the second segment, so the router goes on
        // to this entry.
        loadComponent: () =>
          import('./extend-assistant/extend-assistant-ap-placement-page').then((m) => m.ExtendAssistantApPlacementPage),
      },
      {
        path: 'add-new-devices',
        canActivate: mapToCanActivate([ExtendAddNewDevicesGuard]),
        // The set-up of a new site loads the same component under 'device/add', with a guard that
        // doesn't look at cacheData.isInternalSearch.
        loadComponent: () => import('./add-new-devices/site-add-new-devices-page').then((m) => m.SiteAddNewDevicesPage),
      },
      {
        path: 'enable-location',
        // Shared with the set-up of a new site. Here the page's StepBaseService resolves to
        // ExtendNetworkStepService.
        loadComponent: () => import('./permissions/enable-location-page').then((m) => m.EnableLocationPage),
      },
      {
        path: 'enable-bluetooth',
        loadComponent: () => import('./permissions/enable-bluetooth-page').then((m) => m.EnableBluetoothPage),
      },
      {
        path: 'extend-devices-list',
        loadComponent: () =>
          import('./extend-devices-list/extend-devices-list-page').then((m) => m.ExtendDevicesListPage),
      },
      {
        path: 'extend-device-add',
        loadComponent: () => import('./extend-device-add/extend-device-add-page').then((m) => m.ExtendDeviceAddPage),
      },
      {
        path: 'extend-network-wireless',
        canActivate: mapToCanActivate([ExtendNetworkWirelessGuard]),
        // The guard reads the networks of the site, and a failed read keeps the page closed.
        loadComponent: () =>
          import('./extend-network-wireless/extend-network-wireless-page').then((m) => m.ExtendNetworkWirelessPage),
      },
      {
        path: 'extend-device-added',
        canActivate: mapToCanActivate([ExtendDeviceAddedGuard]),
        loadComponent: () =>
          import('./extend-device-added/extend-device-added-page').then((m) => m.ExtendDeviceAddedPage),
      },
      {
        path: 'extend-device-stack-added',
        canActivate: mapToCanActivate([ExtendDeviceStackAddedGuard]),
        loadComponent: () =>
          import('./extend-device-added/extend-device-stack-added-page').then((m) => m.ExtendDeviceStackAddedPage),
      },
      {
        path: 'extend-config-issue',
        loadComponent: () =>
          import('./extend-device-add/extend-config-issue-page').then((m) => m.ExtendConfigIssuePage),
      },
    ],
  },
];
