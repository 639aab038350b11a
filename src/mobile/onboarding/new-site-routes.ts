/*
 * Maps the addresses for the set-up of a new site to pages that load on demand. The parent route
 * provides one InitialSetupStepService for all its children, so the answers in its cacheData last
 * from page to page. StepBaseService is an alias of the same instance, for the pages that also
 * serve the flow that extends a site.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { AddNewDevicesGuard } from './permissions/add-new-devices-guard';
import { InitialSetupStepService } from './steps/initial-setup-step-service';
import { StepBaseService } from './steps/step-base-service';

/** The pages that set up a new site. */
export const newSiteRoutes: Routes = [
  {
    path: '',
    providers: [InitialSetupStepService, { provide: StepBaseService, useExisting: InitialSetupStepService }],
    children: [
      { path: '', loadComponent: () => import('./setup-site/setup-site-page').then((m) => m.SetupSitePage) },
      {
        path: 'topology',
        loadComponent: () => import('./network-topology/network-topology-page').then((m) => m.NetworkTopologyPage),
      },
      {
        path: 'connectivity',
        loadComponent: () => import('./connectivity/connectivity-page').then((m) => m.ConnectivityPage),
      },
      { path: 'device/plug-in', loadComponent: () => import('./plug-in/plug-in-page').then((m) => m.PlugInPage) },
      { path: 'device/stand-by', loadComponent: () => import('./stand-by/stand-by-page').then((m) => m.StandByPage) },
      {
        path: 'device/add',
        canActivate: mapToCanActivate([AddNewDevicesGuard]),
        // AddNewDevicesGuard never blocks this page. It is here for its side effect: it stores
        // whether scans are allowed before the page opens. Being provided in root, it needs no
        // entry in the providers above.
        loadComponent: () => import('./add-new-devices/site-add-new-devices-page').then((m) => m.SiteAddNewDevicesPage),
      },
      {
        path: 'device/enable-location',
        // The same component as in extendNetworkRoutes. It learns from the injected
        // StepBaseService which flow it is in.
        loadComponent: () => import('./permissions/enable-location-page').then((m) => m.EnableLocationPage),
      },
      {
        path: 'device/enable-bluetooth',
        loadComponent: () => import('./permissions/enable-bluetooth-page').then((m) => m.EnableBluetoothPage),
      },
      {
        path: 'create-network',
        loadComponent: () => import('./create-network/create-network-page').then((m) => m.CreateNetworkPage),
      },
      {
        path: 'network-location',
        // Creates the site and selects it, which the page below needs to show its name.
        loadComponent: () => import('./network-location/network-location-page').then((m) => m.NetworkLocationPage),
      },
      {
        path: 'network-created',
        loadComponent: () => import('./network-created/network-created-page').then((m) => m.NetworkCreatedPage),
      },
      {
        path: 'setup-cancel',
        loadComponent: () => import('./setup-cancel/setup-cancel-page').then((m) => m.SetupCancelPage),
      },
    ],
  },
];
