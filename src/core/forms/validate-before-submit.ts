import { AbstractControl } from '@angular/forms';

/** Time for the error texts to appear, and to be read out. */
const FOCUS_DELAY = 1500;

const INVALID_FIELDS = 'formly-form formly-field .ng-invalid, form nv-form-input.ng-invalid';
const CONTROLS = 'input:not([type=hidden]), textarea, ion-select, ion-radio';

/**
 * Lets a method run only while the form of this name is valid. Otherwise all errors show, and the
 * first invalid field takes the focus.
 */
export const validateBeforeSubmit =
  (form = 'form') =>
  <Args extends unknown[]>(
    _page: object,
    _name: string,
    method: TypedPropertyDescriptor<(...args: Args) => unknown>,
  ): void => {
    const submit = method.value;
    method.value = function (this: Record<string, AbstractControl>, ...args) {
      if (this[form].valid) {
        submit?.apply(this, args);
        return;
      }
      this[form].markAllAsTouched();
      validateAgain(this[form]);
      // A field says nothing against the visitor who is still in it.
      leaveField();
      setTimeout(focusFirstInvalidField, FOCUS_DELAY);
    };
  };

function validateAgain(control: AbstractControl): void {
  const { controls } = control as { controls?: Record<string, AbstractControl> };
  if (controls) Object.values(controls).forEach(validateAgain);
  else control.updateValueAndValidity();
}

/** The keyboard goes too. */
export const leaveField = (): void => (document.activeElement as HTMLElement | null)?.blur();

function focusFirstInvalidField(): void {
  const field = Array.from(document.querySelectorAll<HTMLElement>(INVALID_FIELDS)).find(
    isWithinReach,
  );
  const control = field?.querySelector<HTMLElement>(CONTROLS) ?? field;
  // A select has its button inside.
  (control?.shadowRoot?.querySelector('button') ?? control)?.focus();
}

/** Pages that were left stay in the document, and so does the page under a modal. */
const isWithinReach = (field: HTMLElement): boolean =>
  !field.closest('[aria-hidden="true"]') && field.getClientRects().length > 0;
