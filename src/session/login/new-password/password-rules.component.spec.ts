/*
 * Checks the hint text of `PasswordRulesComponent` for a missing, a partly filled and an empty
 * policy. Apart from one sentence no translations are loaded, so the keys themselves show up in
 * the text and can be compared.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { PasswordPolicy, SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { PasswordRulesComponent } from './password-rules.component';

// The second row names the special character first and still expects the length first: the
// component's order counts. The 0 for digits drops out, 10 gives the plural key and 1 the
// singular.
it.each<[PasswordPolicy | undefined, string]>([
  [undefined, 'auth.logout.popup.prompt.guidelines'],
  [
    { specialCharacterRule: 1, minLength: 10, digitCharacterRule: 0 },
    'auth.password-rule.minLength.plural, auth.password-rule.specialCharacterRule.singular',
  ],
  [{}, ''],
])('with the rules %o the hint names them', (validators, text) => {
  const config = { APP_CONFIG: { pages: { loginPage: { validators } } } };
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService({ lang: 'en' }),
      { provide: SALESCHANNEL_CONFIG, useValue: signal(config) },
    ],
  });
  // Has to come before the component is created, because the text is built once in a field
  // initializer.
  TestBed.inject(TranslateService).setTranslation('en', { 'auth.password-rules': '{{rules}}' });
  const { nativeElement } = TestBed.createComponent(PasswordRulesComponent);
  TestBed.tick();
  expect((nativeElement as HTMLElement).textContent).toBe(text);
});
