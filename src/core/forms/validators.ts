import { AbstractControl, ValidatorFn } from '@angular/forms';

export const isNotPresent = ({ value }: AbstractControl): boolean =>
  value === null || value === undefined || value === '';

/** Blanks alone are no answer. Whether there must be one at all is for other validators. */
export const requiredTrimmed: ValidatorFn = ({ value }) =>
  value === null || value === undefined || String(value).trim() ? null : { required: true };

/** For a group: both fields must hold the same, once both are filled in. */
export const notSameValidator =
  (first: string, second: string): ValidatorFn =>
  (group) => {
    const [a, b] = [group.get(first)?.value, group.get(second)?.value];
    return a && b && a !== b ? { notSame: true } : null;
  };
