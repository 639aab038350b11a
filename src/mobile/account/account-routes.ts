/*
 * Maps addresses to the account and help pages. All pages but the welcome page are loaded by a
 * dynamic import when their address is first opened. In this table the guard stands on welcome and
 * login alone. Pages navigate by literal addresses such as /check-confirmation-email, so a path
 * renamed here has to be renamed there too.
 */
import { mapToCanActivate, type Routes } from '@angular/router';
import { SignedInRedirectGuard } from '@mobile/shell/signed-in-redirect-guard';
import { WelcomePage } from './welcome/welcome-page';

/** The pages to sign in and out, the user's account and the help pages. */
export const accountRoutes: Routes = [
  {
    path: 'welcome',
    canActivate: mapToCanActivate([SignedInRedirectGuard]),
    // Part of the first chunk, since it is the first page that a new user sees.
    component: WelcomePage,
  },
  {
    path: 'login',
    canActivate: mapToCanActivate([SignedInRedirectGuard]),
    // Also reached after a sign-out and from the sign-up form; the guard runs on those ways too.
    loadComponent: () => import('./login/login-page').then((m) => m.LoginPage),
  },
  {
    path: 'create-account',
    // Has no guard, unlike the two routes above. RegistrationFailedPage leads back to it.
    loadComponent: () => import('./create-account/create-account-page').then((m) => m.CreateAccountPage),
  },
  {
    path: 'forget-password',
    loadComponent: () => import('./forget-password/forget-password-page').then((m) => m.ForgetPasswordPage),
  },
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
  {
    path: 'check-confirmation-email',
    // Opened by CreateAccountPage after a successful sign-up. The address carries no data: the
    // page takes the name and password from LoginService.
    loadComponent: () =>
      import('./create-account/check-confirmation-email-page').then((m) => m.CheckConfirmationEmailPage),
  },
  {
    path: 'registration-failed',
    // Opened when a sign-up fails for another reason than an account that exists already.
    loadComponent: () => import('./create-account/registration-failed-page').then((m) => m.RegistrationFailedPage),
  },
  {
    path: 'debug-and-support',
    loadComponent: () => import('./debug-and-support/debug-and-support-page').then((m) => m.DebugAndSupportPage),
  },
  {
    path: 'account-management',
    children: [
      {
        path: '',
        // The empty path stands for /account-management itself. The menu is a sibling of its
        // subpages and not their parent, so a subpage takes its place instead of being drawn
        // inside it.
        loadComponent: () =>
          import('./account-management/account-management-page').then((m) => m.AccountManagementPage),
      },
      {
        path: 'notification-settings',
        // AccountManagementPage.open puts its argument behind /account-management/, so the
        // argument notification-settings leads here. The paths of these children have to match
        // what the menu passes.
        loadComponent: () =>
          import('./notification-settings/notification-settings-page').then((m) => m.NotificationSettingsPage),
      },
      {
        path: 'create-password',
        loadComponent: () => import('./create-password/create-password-page').then((m) => m.CreatePasswordPage),
      },
      { path: 'security', loadChildren: () => import('./security/security-routes').then((m) => m.securityRoutes) },
      {
        path: 'communication-preferences',
        loadComponent: () =>
          import('./communication-preferences/communication-preferences-page').then(
            (m) => m.CommunicationPreferencesPage,
          ),
      },
      {
        path: 'delete-account',
        loadComponent: () => import('./delete-account/delete-account-page').then((m) => m.DeleteAccountPage),
      },
    ],
  },
  { path: 'sign-out', loadComponent: () => import('./sign-out-page').then((m) => m.SignOutPage) },
  { path: 'help', loadChildren: () => import('./help-routes').then((m) => m.helpRoutes) },
];
