/*
 * Calls a decorated method on a small page class and checks that it runs only with a valid form,
 * and where the focus goes otherwise.
 */
import { FormArray, FormControl, FormGroup, Validators } from '@angular/forms';
import { validateBeforeSubmit } from './validate-before-submit';

class Page {
  readonly sent: string[] = [];
  readonly email = new FormControl('', Validators.required);
  /**
   * The property name must match the decorator's argument. The control lies deep inside, so
   * marking has to reach through array and groups.
   */
  readonly loginForm = new FormGroup({
    persons: new FormArray([new FormGroup({ email: this.email })]),
  });

  @validateBeforeSubmit('loginForm')
  send(how: string): void {
    this.sent.push(how);
  }
}

const field = (id: string, state: string) =>
  `<form><nv-form-input class="${state}"><input id="${id}" /></nv-form-input></form>`;

describe('a form that is sent', () => {
  // The focus moves only after a delay, which the tests step through themselves.
  beforeEach(() => vi.useFakeTimers());

  afterEach(() => {
    vi.useRealTimers();
    document.body.innerHTML = '';
  });

  it('goes out once it is valid', () => {
    const page = new Page();
    page.send('early');
    expect(page.sent).toEqual([]);
    expect(page.email.touched).toBe(true);

    page.email.setValue('faust@example.org');
    page.send('now');
    expect(page.sent).toEqual(['now']);
  });

  it('leads to the first invalid field that the visitor can see', () => {
    // `left` comes first and is invalid too, but its page is hidden; `missing` is the first one
    // within reach.
    document.body.innerHTML = `
      <div class="ion-page ion-page-hidden" aria-hidden="true">${field('left', 'ng-invalid')}</div>
      ${field('fine', 'ng-valid')}${field('missing', 'ng-invalid')}${field('next', 'ng-invalid')}`;
    new Page().send('early');
    // One millisecond short of the delay, nothing has the focus yet.
    vi.advanceTimersByTime(1499);
    expect(document.activeElement).toBe(document.body);
    vi.advanceTimersByTime(1);
    expect(document.activeElement?.id).toBe('missing');
  });
});
