import { type Routes } from '@angular/router';

/** Pages for those who build the app; a release has none. */
export const developmentRoutes: Routes = [];
