/*
 * Puts the password policy of the configuration into one line of text. The text is built once,
 * when the component is created, so configuration and translations have to be there by then.
 */
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { translateNumber } from '../../../store/format/text';
import { PasswordPolicy, SALESCHANNEL_CONFIG } from '../../../store/model/config';

/**
 * The order here is the order in the sentence, whatever order the configuration has.
 */
const RULES: (keyof PasswordPolicy)[] = [
  'minLength',
  'maxLength',
  'lowercaseCharacterRule',
  'uppercaseCharacterRule',
  'digitCharacterRule',
  'specialCharacterRule',
];

/** What a new password has to fulfil in this edition, in words. */
@Component({
  selector: 'nv-password-rules',
  template: '{{ text }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PasswordRulesComponent {
  private readonly translate = inject(TranslateService);
  private readonly policy = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.loginPage?.validators;
  /**
   * Only a missing policy leads to the general guidelines. The fields above must stay above, since
   * `describe` already uses `translate` here.
   */
  protected readonly text = this.policy
    ? this.describe(this.policy)
    : this.translate.instant('auth.logout.popup.prompt.guidelines');

  private describe(policy: PasswordPolicy): string {
    // A rule that is 0 or undefined asks for nothing and is left out, which is what makes the `!`
    // below hold.
    const rules = RULES.filter((rule) => policy[rule]).map((rule) =>
      translateNumber(`auth.password-rule.${rule}`, policy[rule]!, this.translate),
    );
    // A policy without a single active rule gives an empty text, not a sentence with a gap.
    return rules.length
      ? this.translate.instant('auth.password-rules', { rules: rules.join(', ') })
      : '';
  }
}
