import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  computed,
  inject,
  input,
  signal,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import {
  AbstractControl,
  ControlValueAccessor,
  NG_VALIDATORS,
  NG_VALUE_ACCESSOR,
  RequiredValidator,
  Validator,
  Validators,
} from '@angular/forms';
import { Config } from '@ionic/angular/config';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonInput } from '@ionic/angular/ion-input';
import { IonItem } from '@ionic/angular/ion-item';
import { IonSelect } from '@ionic/angular/ion-select';
import { IonSelectOption } from '@ionic/angular/ion-select-option';
import { IonTextarea } from '@ionic/angular/ion-textarea';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircle, eye, eyeOff } from 'ionicons/icons';
import { filter, map, startWith, switchMap } from 'rxjs';
import { PlatformMode } from '../../store/model/config';

/** One field of a form: text, long text or a choice, with its errors below. */
@Component({
  selector: 'nv-form-input',
  templateUrl: './form-input.component.html',
  styleUrls: ['./form-input.component.scss', './form-input.editions.scss'],
  imports: [IonIcon, IonInput, IonItem, IonSelect, IonSelectOption, IonTextarea, TranslatePipe],
  providers: [
    { provide: NG_VALUE_ACCESSOR, useExisting: FormInputComponent, multi: true },
    { provide: NG_VALIDATORS, useExisting: FormInputComponent, multi: true },
  ],
  // The kit's controls take it from what is around them, and only when they are created.
  host: { '[attr.mode]': 'mode()' },
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class FormInputComponent implements ControlValueAccessor, Validator {
  /** "textarea", "select", or what a text field can be: "text", "email", "password" … */
  readonly type = input('text');
  /** Its errors read "form.<name>.<error>". */
  readonly name = input('');
  /** Of a select it is where its texts begin. */
  readonly label = input('');
  readonly placeholder = input('');
  readonly clearInput = input(true, { transform: booleanAttribute });
  readonly clearOnEdit = input(false, { transform: booleanAttribute });
  readonly autocomplete = input<IonInput['autocomplete']>('off');
  readonly autocorrect = input<'on' | 'off'>('off');
  readonly autocapitalize = input('off');
  readonly spellcheck = input(false, { transform: booleanAttribute });
  readonly mode = input<PlatformMode>();
  readonly rows = input<number>();
  readonly labelPlacement = input<IonInput['labelPlacement']>('stacked');
  readonly selectOptions = input<readonly string[]>([]);
  readonly showValidationHighlights = input(true, { transform: booleanAttribute });
  readonly showErrors = input(true, { transform: booleanAttribute });
  readonly ariaDescribedby = input<string>();

  protected readonly value = signal<string>('');
  protected readonly showPassword = signal(false);
  protected readonly hasFocus = signal(false);
  protected readonly isDisabled = signal(false);
  private readonly control = signal<AbstractControl | undefined>(undefined);
  /** Comes anew with everything that happens to the control, also from the page's side. */
  private readonly state = toSignal(
    toObservable(this.control).pipe(
      filter((control) => !!control),
      switchMap((control) =>
        control.events.pipe(
          startWith(undefined),
          map(() => ({
            errors: Object.keys(control.errors ?? {}),
            isTouched: control.touched,
            isRequired:
              control.hasValidator(Validators.required) ||
              booleanAttribute(this.required?.required),
          })),
        ),
      ),
    ),
  );
  private readonly required = inject(RequiredValidator, { self: true, optional: true });
  private readonly platform: PlatformMode = inject(Config).get('mode');
  protected readonly look = computed(() => this.mode() ?? this.platform);
  protected readonly isValid = computed(() => !this.state()?.errors.length);
  protected readonly isTouched = computed(() => !!this.state()?.isTouched);
  protected readonly isRequired = computed(() => !!this.state()?.isRequired);
  /** Nobody is told off while typing. */
  protected readonly errors = computed(() =>
    this.isTouched() && !this.hasFocus() ? (this.state()?.errors ?? []) : [],
  );
  private onChange: (value: string) => void = () => undefined;
  private onTouched: () => void = () => undefined;

  constructor() {
    addIcons({ closeCircle, eye, eyeOff });
  }

  writeValue(value: string | null): void {
    this.value.set(value ?? '');
  }

  registerOnChange(onChange: (value: string) => void): void {
    this.onChange = onChange;
  }

  registerOnTouched(onTouched: () => void): void {
    this.onTouched = onTouched;
  }

  setDisabledState(isDisabled: boolean): void {
    this.isDisabled.set(isDisabled);
  }

  /** Has nothing against any value: it is how the field gets to know its control. */
  validate(control: AbstractControl): null {
    this.control.set(control);
    return null;
  }

  protected onFocus(): void {
    this.hasFocus.set(true);
    this.onTouched();
  }

  protected onBlur(): void {
    this.hasFocus.set(false);
  }

  protected change(value: string | null | undefined): void {
    this.writeValue(value ?? '');
    this.onChange(this.value());
  }

  protected togglePasswordVisibility(): void {
    this.showPassword.update((isShown) => !isShown);
  }
}
