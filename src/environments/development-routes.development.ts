import { type Routes } from '@angular/router';

export const developmentRoutes: Routes = [
  { path: 'gallery', pathMatch: 'full', redirectTo: 'gallery/rows' },
  { path: 'gallery/icons', loadComponent: () => import('@mobile/gallery/icons-page').then((m) => m.IconsPage) },
  { path: 'gallery/:group', loadComponent: () => import('@mobile/gallery/gallery-page').then((m) => m.GalleryPage) },
];

/** The gallery can be opened by its address. All other addresses open the first page. */
export const startPath = location.pathname.startsWith('/gallery') ? location.pathname : '/';
