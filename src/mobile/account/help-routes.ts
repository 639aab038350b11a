/*
 * Maps the paths of the help pages to components whose modules are imported when a route is first
 * needed. The pages that have only texts come from one shared module, while those with a template
 * of their own have separate ones. `linksTo` puts `/help/` before its targets, so these routes
 * have to be mounted under `help` for the links between the pages to work.
 */
import { type Routes } from '@angular/router';

/**
 * Pages refer to these paths by plain strings that the compiler doesn't check, so a renamed path
 * must be changed in the `linksTo` calls too.
 */
export const helpRoutes: Routes = [
  { path: 'help-welcome', loadComponent: () => import('./help/help-pages').then((m) => m.HelpWelcomePage) },
  { path: 'help-login', loadComponent: () => import('./help/help-pages').then((m) => m.HelpLoginPage) },
  {
    path: 'help-create-account',
    // Repeated imports of the same module give the same instance, so its code is evaluated once
    // however many of its pages are opened.
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpCreateAccountPage),
  },
  { path: 'help-topology', loadComponent: () => import('./help/help-pages').then((m) => m.HelpTopologyPage) },
  { path: 'help-getting-ready', loadComponent: () => import('./help/help-pages').then((m) => m.HelpGettingReadyPage) },
  { path: 'help-lights', loadComponent: () => import('./help/help-lights-page').then((m) => m.HelpLightsPage) },
  {
    path: 'help-power-options',
    loadComponent: () => import('./help/help-power-options-page').then((m) => m.HelpPowerOptionsPage),
  },
  {
    path: 'help-troubleshooting',
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpTroubleshootingPage),
  },
  {
    path: 'help-and-support',
    loadComponent: () => import('./help/help-and-support-page').then((m) => m.HelpAndSupportPage),
  },
  { path: 'help-bluetooth', loadComponent: () => import('./help/help-pages').then((m) => m.HelpBluetoothPage) },
  {
    path: 'help-app-permissions',
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpAppPermissionsPage),
  },
  { path: 'help-location', loadComponent: () => import('./help/help-pages').then((m) => m.HelpLocationPage) },
  {
    path: 'help-registration-failed',
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpRegistrationFailedPage),
  },
  {
    path: 'help-create-network',
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpCreateNetworkPage),
  },
  {
    path: 'help-add-devices-manual',
    // The path differs from the `pageName` of the component, which is the one that the camera page
    // has as well.
    loadComponent: () => import('./help/help-pages').then((m) => m.HelpAddDevicesManualPage),
  },
  {
    path: 'help-add-devices-camera',
    loadComponent: () => import('./help/help-add-devices-camera-page').then((m) => m.HelpAddDevicesCameraPage),
  },
  {
    path: 'help-add-devices-auto-discovery',
    loadComponent: () =>
      import('./help/help-add-devices-auto-discovery-page').then((m) => m.HelpAddDevicesAutoDiscoveryPage),
  },
];
