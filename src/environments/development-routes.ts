import { type Routes } from '@angular/router';

/** Pages for those who build the app; a release has none. */
export const developmentRoutes: Routes = [];

/** Where the app starts, whatever address was typed into the browser. */
export const startPath = '/';
