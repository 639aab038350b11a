import { type Routes } from '@angular/router';

/** Pages for developers. A release has none. */
export const developmentRoutes: Routes = [];

/** The first page of the app, whatever address was typed into the browser. */
export const startPath = '/';
