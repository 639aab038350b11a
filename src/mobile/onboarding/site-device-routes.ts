/*
 * Routes for replacing a device: gateways and single devices are addressed by `id`, a stack member
 * without one.
 */
import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const replaceGatewayRoutes: Routes = [{ path: ':id', loadComponent: standIn }];

export const replaceDeviceRoutes: Routes = [{ path: ':id', loadComponent: standIn }];

export const replaceStackDeviceRoutes: Routes = [{ path: '', loadComponent: standIn }];
