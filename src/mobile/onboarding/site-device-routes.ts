import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

/** New devices for a site that is there already. */
export const extendNetworkRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const replaceGatewayRoutes: Routes = [{ path: ':id', loadComponent: standIn }];

export const replaceDeviceRoutes: Routes = [{ path: ':id', loadComponent: standIn }];

export const replaceStackDeviceRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const createStackRoutes: Routes = [{ path: '', loadComponent: standIn }];
