/*
 * Greets the signed-in user with the title of a query item, in which first name, last name and
 * salutation are filled in. The visitor, the translated word and the text are signals built on one
 * another, so signing in or out changes the greeting. With nobody signed in, the three values are
 * empty strings.
 */
import { ChangeDetectionStrategy, Component, computed, inject } from '@angular/core';
import { Store } from '@ngrx/store';
import { translate } from '@ngx-translate/core';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { Salutation } from '../../../store/model/account.enums';
import { fillTemplate } from '../../../store/model/collection';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RootState } from '../../../store/state/root.state';
import { QueryItemBase } from '../query-item-base';

/**
 * For a salutation outside this list the translated word is left empty.
 */
const SPOKEN = [Salutation.MS, Salutation.MR, Salutation.COMPANY];

/** Names are no HTML, and no template either: "Ke$ha" stays as she is. */
const escape = (text?: string | null): string =>
  (text ?? '').replace(/[&<>"'$]/g, (character) => `&#${character.charCodeAt(0)};`);

/** A greeting in large letters, with the name of whoever is signed in. */
@Component({
  selector: 'nv-query-item-salutation',
  template: `<h2 [innerHTML]="text() | safeHtml"></h2>`,
  styles: `
    h2 {
      font: var(--nv-type-title);
    }
  `,
  imports: [SafeHtmlPipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class QueryItemSalutationComponent extends QueryItemBase {
  private readonly visitor = inject<Store<RootState>>(Store).selectSignal(AuthSelectors.selectUser);
  private readonly user = computed(() => {
    const visitor = this.visitor();
    return visitor?.authenticated ? visitor : undefined;
  });
  /**
   * Without a user the key ends in undefined, but text reads the word only after it has checked
   * the salutation.
   */
  private readonly word = translate(() => `salutation.${this.user()?.salutation}`);
  protected readonly text = computed(() => {
    const { firstname, lastname, salutation, externalSalutation } = this.user() ?? {};
    const word = salutation && SPOKEN.includes(salutation) ? String(this.word()) : '';
    // An external salutation wins over the translated word. The dollar sign has code 36, so it
    // goes in as a numeric entity, which the heading shows as a dollar again.
    return fillTemplate(this.item()?.title ?? '', {
      firstName: escape(firstname),
      lastName: escape(lastname),
      salutation: escape(externalSalutation || word),
    });
  });
}
