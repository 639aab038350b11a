/*
 * Maps the paths of the security pages to components that are loaded when first opened. Steps that
 * need data from an earlier one are guarded; the others can be opened directly.
 */
import { inject } from '@angular/core';
import { type CanActivateFn, Router, type Routes } from '@angular/router';
import { EnrolmentSteps } from './enrolment-steps';

/**
 * Gives true to let the page open, or else a `UrlTree`, which makes the router go to the security
 * page instead of just stopping.
 */
const followsStepBefore: CanActivateFn = () =>
  inject(EnrolmentSteps).canOpen() || inject(Router).parseUrl('/account-management/security');

/** The page about the second factor of the account, and the steps to switch it on. */
export const securityRoutes: Routes = [
  { path: '', loadComponent: () => import('./security-page').then((m) => m.SecurityPage) },
  {
    path: 'validate-password',
    // Has no guard: as the first step, it needs no data from another.
    loadComponent: () => import('./validate-password-page').then((m) => m.ValidatePasswordPage),
  },
  {
    path: 'recovery-email-address',
    canActivate: [followsStepBefore],
    loadComponent: () => import('./recovery-email-address-page').then((m) => m.RecoveryEmailAddressPage),
  },
  {
    path: 'authenticator-key',
    canActivate: [followsStepBefore],
    loadComponent: () => import('./authenticator-key-page').then((m) => m.AuthenticatorKeyPage),
  },
  {
    path: 'one-time-password',
    canActivate: [followsStepBefore],
    loadComponent: () => import('./mfa-one-time-password-page').then((m) => m.MfaOneTimePasswordPage),
  },
  {
    path: 'change-recovery-email-address',
    loadComponent: () => import('./change-recovery-email-address-page').then((m) => m.ChangeRecoveryEmailAddressPage),
  },
];
