/*
 * Builds the validators for a new password from the configured policy, for the logout prompt and
 * the registration alike. It calls `inject` and therefore works only in an injection context, such
 * as a field initializer.
 */
import { inject } from '@angular/core';
import { ValidatorFn, Validators } from '@angular/forms';
import {
  createPasswordValidators,
  DEFAULT_PASSWORD_POLICY,
} from '../../../core/forms/password.validators';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';

/** What a new password has to fulfil in this edition. */
export const newPasswordValidators = (): ValidatorFn[] => {
  const { loginPage } = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages;
  // An empty policy object is kept as it is; the default steps in only for null or undefined.
  const policy = loginPage?.validators ?? DEFAULT_PASSWORD_POLICY;
  return [Validators.required, ...createPasswordValidators(policy)];
};
