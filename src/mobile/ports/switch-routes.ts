import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

/** Settings of all switches of a site. */
export const loopProtectionRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const powerScheduleRoutes: Routes = [{ path: '', loadComponent: standIn }];

/** Settings of one switch or stack. */
export const switchRoutingRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const portMirroringRoutes: Routes = [{ path: '', loadComponent: standIn }];

export const jumboFrameRoutes: Routes = [{ path: '', loadComponent: standIn }];
