import { inject } from '@angular/core';
import { type CanActivateChildFn } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/** "/help" is but the beginning of addresses: without a page of its own it would leave the old one on screen. */
export const noPageGuard: CanActivateChildFn = ({ routeConfig, firstChild }) => {
  const leadsNowhere = !firstChild && !!(routeConfig?.loadChildren ?? routeConfig?.children?.length);
  if (leadsNowhere) {
    void inject(NavController).navigateRoot('/site-list');
  }
  return !leadsNowhere;
};
