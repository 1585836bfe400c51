/*
 * Turns a password policy into Angular validators, one for each rule it sets, so that a control
 * can name all broken rules at once.
 */
import { ValidatorFn, Validators } from '@angular/forms';
import { PasswordPolicy } from '../../store/model/config';

/** Holds where the edition sets no policy of its own. */
export const DEFAULT_PASSWORD_POLICY: PasswordPolicy = {
  minLength: 8,
  lowercaseCharacterRule: 1,
  uppercaseCharacterRule: 1,
  digitCharacterRule: 1,
};

// A full stop passes as a digit, an umlaut as a special character.
const CHARACTERS = {
  lowercaseCharacterRule: /[a-z]/g,
  uppercaseCharacterRule: /[A-Z]/g,
  digitCharacterRule: /[\d.]/g,
  specialCharacterRule: /[^A-Za-z\d\s]/gu,
};

/**
 * The error stands under the name of its rule, with the required and the actual number.
 */
const atLeast =
  (rule: keyof typeof CHARACTERS, required: number): ValidatorFn =>
  ({ value }) => {
    // An empty password passes, as with Angular's minLength().
    if (!value) return null;
    // With the `g` flag match() returns every hit: `a1b2` has two digits.
    const actual = String(value).match(CHARACTERS[rule])?.length ?? 0;
    return actual < required ? { [rule]: { required, actual } } : null;
  };

export function createPasswordValidators(policy: PasswordPolicy): ValidatorFn[] {
  const rules = Object.keys(CHARACTERS) as (keyof typeof CHARACTERS)[];
  return [
    ...(policy.minLength ? [Validators.minLength(policy.minLength)] : []),
    ...(policy.maxLength ? [Validators.maxLength(policy.maxLength)] : []),
    ...rules.flatMap((rule) => {
      // A rule that is missing or 0 gets no validator.
      const required = policy[rule];
      return required ? [atLeast(rule, required)] : [];
    }),
  ];
}
