/*
 * Feeds passwords to the validators of the default policy and of one with other rules, and
 * compares the complete errors.
 */
import { FormControl } from '@angular/forms';
import { createPasswordValidators, DEFAULT_PASSWORD_POLICY } from './password.validators';

// The full stop in `Opernball.` counts as the digit. `Ö` lies outside A to Z, so `Öpernball` lacks
// a capital.
it.each([
  ['Opernball7', null],
  ['Opernball.', null],
  ['', null],
  ['opernball7', { uppercaseCharacterRule: { required: 1, actual: 0 } }],
  [
    'Öpernball',
    {
      uppercaseCharacterRule: { required: 1, actual: 0 },
      digitCharacterRule: { required: 1, actual: 0 },
    },
  ],
  ['Oper7', { minlength: { requiredLength: 8, actualLength: 5 } }],
])('checks the password "%s"', (password, errors) => {
  const control = new FormControl(password, createPasswordValidators(DEFAULT_PASSWORD_POLICY));
  expect(control.errors).toEqual(errors);
});

it('follows the policy of an edition', () => {
  const validators = createPasswordValidators({
    specialCharacterRule: 2,
    maxLength: 4,
    minLength: 0,
  });
  expect(new FormControl('é!', validators).errors).toBeNull();
  // Five characters, but only `!` is special: the blank does not count.
  expect(new FormControl('a b1!', validators).errors).toEqual({
    maxlength: { requiredLength: 4, actualLength: 5 },
    specialCharacterRule: { required: 2, actual: 1 },
  });
});
