import { mapToCanActivate, type Routes } from '@angular/router';
import { SignedInRedirectGuard } from '@mobile/shell/signed-in-redirect-guard';
import { standIn } from '@mobile/shell/stand-in-page';

/** Signing in and out, the user's account and help. */
export const accountRoutes: Routes = [
  {
    path: 'welcome',
    canActivate: mapToCanActivate([SignedInRedirectGuard]),
    loadComponent: () => import('./welcome/welcome-page').then((m) => m.WelcomePage),
  },
  {
    path: 'login',
    canActivate: mapToCanActivate([SignedInRedirectGuard]),
    loadComponent: () => import('./login/login-page').then((m) => m.LoginPage),
  },
  { path: 'create-account', loadComponent: standIn },
  { path: 'forget-password', loadComponent: standIn },
  { path: 'one-time-password', loadComponent: standIn },
  { path: 'one-time-password-email', loadComponent: standIn },
  { path: 'recovery-email', loadComponent: standIn },
  { path: 'check-confirmation-email', loadComponent: standIn },
  { path: 'registration-failed', loadComponent: standIn },
  { path: 'debug-and-support', loadComponent: standIn },
  { path: 'account-management', loadComponent: standIn },
  { path: 'sign-out', loadComponent: standIn },
  { path: 'help', loadChildren: () => import('./help-routes').then((m) => m.helpRoutes) },
];
