import { type Routes } from '@angular/router';
import { standIn } from '@mobile/shell/stand-in-page';

export const applicationRoutes: Routes = [{ path: '', loadComponent: standIn }];
