import { HttpErrorResponse } from '@angular/common/http';
import { httpStatusOf } from './connectivity-issue-service';
import { HttpConstants } from './http-constants';

/** The reason why a call of the sign-on service has failed. */
export enum SSOError {
  HTTP_STATUS_NO_RESPONSE,
  ACCOUNT_LOCKED,
  ACCOUNT_DISABLED,
  ACCOUNT_ALREADY_EXIST,
  INVALID_CREDENTIALS,
  INVALID_OTP,
  INVALID_OTP_ACTIVATION,
  MFA_ALREADY_ENROLLED,
  CHANGE_PASSWORD_INVALID_EMAIL_OR_PASSWORD,
  CHANGE_PASSWORD_IDENTICAL_PASSWORD,
  CHANGE_PASSWORD_COMPLEXITY_NOT_MEET,
  GENERIC_SYSTEM_ERROR,
}

/** The flow in which the call has failed. */
export enum AuthFlow {
  AUTHENTICATION,
  CHANGE_PASSWORD,
  CREATE_ACCOUNT,
  FORGOT_PASSWORD,
}

interface SSOErrorBody {
  error?: string;
  error_description?: string;
  code?: number;
  response?: { scimType?: string };
}

export function ssoErrorOf(error: unknown): SSOError {
  if (httpStatusOf(error) === HttpConstants.HTTP_STATUS_NO_RESPONSE) {
    return SSOError.HTTP_STATUS_NO_RESPONSE;
  }
  if (!(error instanceof HttpErrorResponse)) {
    return SSOError.GENERIC_SYSTEM_ERROR;
  }
  const body = (error.error ?? {}) as SSOErrorBody;
  switch (body.error) {
    case 'invalid_grant':
      return refusalOf(body.error_description ?? '');
    case 'invalid_otp':
      return SSOError.INVALID_OTP_ACTIVATION;
    case 'enrolled':
      return SSOError.MFA_ALREADY_ENROLLED;
  }
  switch (body.code) {
    case 32:
      return SSOError.CHANGE_PASSWORD_INVALID_EMAIL_OR_PASSWORD;
    case 6:
      return SSOError.CHANGE_PASSWORD_IDENTICAL_PASSWORD;
    case 18:
    case 9:
      return SSOError.CHANGE_PASSWORD_COMPLEXITY_NOT_MEET;
  }
  return body.response?.scimType === 'uniqueness' ? SSOError.ACCOUNT_ALREADY_EXIST : SSOError.GENERIC_SYSTEM_ERROR;
}

function refusalOf(description: string): SSOError {
  if (description.toLowerCase().includes('locked')) {
    return SSOError.ACCOUNT_LOCKED;
  }
  if (description.includes('disabled')) {
    return SSOError.ACCOUNT_DISABLED;
  }
  return description.includes('OTP') ? SSOError.INVALID_OTP : SSOError.INVALID_CREDENTIALS;
}

/** Translation keys. For errors without a key, no text is shown. */
const textKeys: Partial<Record<SSOError, string>> = {
  [SSOError.HTTP_STATUS_NO_RESPONSE]: 'portal-unreachable',
  [SSOError.ACCOUNT_LOCKED]: 'global-sso-errors.error-account-locked',
  [SSOError.ACCOUNT_DISABLED]: 'global-sso-errors.error-not-confirmed',
  [SSOError.ACCOUNT_ALREADY_EXIST]: 'account-create-login.error-account-exist',
  [SSOError.INVALID_CREDENTIALS]: 'global-sso-errors.error-credentials',
  [SSOError.INVALID_OTP]: 'one-time-password.invalid-otp',
  [SSOError.INVALID_OTP_ACTIVATION]: 'global-sso-errors.invalid-otp-activation',
  [SSOError.CHANGE_PASSWORD_INVALID_EMAIL_OR_PASSWORD]: 'create-password.message.wrong-password',
  [SSOError.CHANGE_PASSWORD_IDENTICAL_PASSWORD]: 'create-password.error-password-identical',
  [SSOError.CHANGE_PASSWORD_COMPLEXITY_NOT_MEET]: 'create-password.message.bad-request',
  [SSOError.GENERIC_SYSTEM_ERROR]: 'global-common-errors.unexpected-system-error',
};

export function ssoErrorTextKey(error: SSOError, flow?: AuthFlow): string | undefined {
  if (error === SSOError.CHANGE_PASSWORD_INVALID_EMAIL_OR_PASSWORD) {
    // The page must not reveal which addresses have an account.
    if (flow === AuthFlow.FORGOT_PASSWORD) {
      return undefined;
    }
    if (flow === AuthFlow.CREATE_ACCOUNT) {
      return 'change-password.error-email';
    }
  }
  return textKeys[error];
}
