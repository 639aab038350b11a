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
  {
    path: 'one-time-password',
    loadComponent: () =>
      import('./one-time-password/sign-in-one-time-password-page').then((m) => m.SignInOneTimePasswordPage),
  },
  {
    path: 'one-time-password-email',
    loadComponent: () =>
      import('./one-time-password/one-time-password-email-page').then((m) => m.OneTimePasswordEmailPage),
  },
  {
    path: 'recovery-email',
    loadComponent: () => import('./one-time-password/recovery-email-page').then((m) => m.RecoveryEmailPage),
  },
  { path: 'check-confirmation-email', loadComponent: standIn },
  { path: 'registration-failed', loadComponent: standIn },
  { path: 'debug-and-support', loadComponent: standIn },
  {
    path: 'account-management',
    children: [
      {
        path: '',
        loadComponent: () =>
          import('./account-management/account-management-page').then((m) => m.AccountManagementPage),
      },
      { path: 'notification-settings', loadComponent: standIn },
      {
        path: 'create-password',
        loadComponent: () => import('./create-password/create-password-page').then((m) => m.CreatePasswordPage),
      },
      { path: 'security', loadComponent: standIn },
      { path: 'communication-preferences', loadComponent: standIn },
      { path: 'delete-account', loadComponent: standIn },
    ],
  },
  { path: 'sign-out', loadComponent: () => import('./sign-out-page').then((m) => m.SignOutPage) },
  { path: 'help', loadChildren: () => import('./help-routes').then((m) => m.helpRoutes) },
];
