import { inject } from '@angular/core';
import { type CanActivateChildFn } from '@angular/router';
import { NavController } from '@ionic/angular/nav-controller';

/**
 * Some addresses, such as "/help", are only the beginning of others and have no page. Opening one would leave the old
 * page on screen, so the list of sites opens instead.
 */
export const noPageGuard: CanActivateChildFn = ({ routeConfig, firstChild }) => {
  const leadsNowhere = !firstChild && !!(routeConfig?.loadChildren ?? routeConfig?.children?.length);
  if (leadsNowhere) {
    void inject(NavController).navigateRoot('/site-list');
  }
  return !leadsNowhere;
};
