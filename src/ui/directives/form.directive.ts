import { Directive, inject, output } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NgForm } from '@angular/forms';
import { debounceTime } from 'rxjs';

/** Tells what a form holds and how it stands, once for all changes made in one go. */
@Directive({ selector: 'form' })
export class FormDirective {
  readonly formValueChange = output<Record<string, unknown>>();
  readonly dirtyChange = output<boolean>();
  readonly validChange = output<boolean>();

  constructor() {
    const { form } = inject(NgForm);
    form.valueChanges.pipe(debounceTime(0), takeUntilDestroyed()).subscribe((value) => {
      this.formValueChange.emit(value);
      this.dirtyChange.emit(form.dirty);
      this.validChange.emit(form.valid);
    });
  }
}
