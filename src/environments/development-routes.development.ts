import { type Routes } from '@angular/router';

export const developmentRoutes: Routes = [
  { path: 'gallery', loadComponent: () => import('@mobile/gallery/gallery-page').then((m) => m.GalleryPage) },
  { path: 'gallery/icons', loadComponent: () => import('@mobile/gallery/icons-page').then((m) => m.IconsPage) },
];
