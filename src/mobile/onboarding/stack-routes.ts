/*
 * Two route tables for Angular's router: one leads through creating a stack, the other through
 * adding switches to one. Each has a parent with an empty path that provides the service of its
 * flow, so the pages below it share one instance, and an empty address redirects to the search
 * page. The help pages are spread into both tables, so each flow reaches them under its own path.
 */
import { type Routes } from '@angular/router';
import { AddStackDeviceService } from './add-stack-device/add-stack-device-service';
import { CreateStackService } from './create-stack/create-stack-service';

/**
 * StackMemberSelectionBase opens the second of these as
 * `${flowPath}/add-stack-device-help-finding-device`, so a renamed path has to be changed there
 * too.
 */
const helpRoutes: Routes = [
  {
    path: 'add-stack-device-how-to',
    // The import stays inside the arrow function so that the page's code is loaded when the route
    // is first opened.
    loadComponent: () => import('./stack-members/add-stack-device-how-to-page').then((m) => m.AddStackDeviceHowToPage),
  },
  {
    path: 'add-stack-device-help-finding-device',
    loadComponent: () =>
      import('./stack-members/add-stack-device-help-finding-device-page').then(
        (m) => m.AddStackDeviceHelpFindingDevicePage,
      ),
  },
];

/** Creates a stack from the switch whose page is open and others. */
export const createStackRoutes: Routes = [
  {
    path: '',
    providers: [CreateStackService],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'create-stack-search' },
      {
        path: 'create-stack-search',
        loadComponent: () => import('./create-stack/create-stack-search-page').then((m) => m.CreateStackSearchPage),
      },
      {
        path: 'create-stack-select-role',
        loadComponent: () =>
          import('./create-stack/create-stack-select-role-page').then((m) => m.CreateStackSelectRolePage),
      },
      {
        path: 'create-stack-add',
        loadComponent: () => import('./create-stack/create-stack-add-page').then((m) => m.CreateStackAddPage),
      },
      {
        path: 'create-stack-added',
        loadComponent: () => import('./create-stack/create-stack-added-page').then((m) => m.CreateStackAddedPage),
      },
      ...helpRoutes,
    ],
  },
];

/** Adds switches to the stack whose page is open. */
export const addStackDeviceRoutes: Routes = [
  {
    path: '',
    providers: [AddStackDeviceService],
    children: [
      { path: '', pathMatch: 'full', redirectTo: 'add-stack-device-search' },
      {
        path: 'add-stack-device-search',
        loadComponent: () =>
          import('./add-stack-device/add-stack-device-search-page').then((m) => m.AddStackDeviceSearchPage),
      },
      {
        path: 'add-stack-device-add',
        loadComponent: () =>
          import('./add-stack-device/add-stack-device-add-page').then((m) => m.AddStackDeviceAddPage),
      },
      ...helpRoutes,
    ],
  },
];
