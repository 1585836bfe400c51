/*
 * Renders each edition's card through the loader component, with the edition given as SALESCHANNEL
 * in the configuration, and compares the visible words.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { SubscriptionVisualisationLoaderComponent } from './subscription-visualisation-loader.component';

/**
 * Cases that need a member without a number spread this one and overwrite externalId with
 * undefined.
 */
const MEMBER = { id: 4, firstname: 'Leyla', lastname: 'Frey', externalId: 'M-1007' };

it.each([
  ['lmapp', MEMBER, ''],
  ['vrel', MEMBER, 'Friends Leyla Frey M-1007'],
  ['vrel', { ...MEMBER, externalId: undefined }, 'Friends Leyla Frey'],
  ['tarsk', MEMBER, 'name Leyla Frey subscription.visualisation.number M-1007'],
  ['tarsk', { ...MEMBER, externalId: undefined }, 'subscription.visualisation.membership Friends'],
])('the membership card of %s says what is known of the member', async (edition, user, words) => {
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ SALESCHANNEL: edition }) },
    ],
  });
  const fixture = TestBed.createComponent(SubscriptionVisualisationLoaderComponent);
  fixture.componentRef.setInput('user', user);
  fixture.componentRef.setInput('subscription', { id: 1, label: 'Friends' });
  await fixture.whenStable();
  // Joins the trimmed texts in document order, so name and number of "vrel" read "Leyla Frey
  // M-1007".
  const read = () =>
    [...fixture.nativeElement.querySelectorAll('strong, span, p')]
      .map(({ textContent }) => textContent.trim())
      .join(' ');
  const card = read();
  // Every string contains an empty one, so an edition without a card is checked by its missing
  // child elements instead.
  if (words) expect(card).toContain(words);
  else expect(fixture.nativeElement.childElementCount).toBe(0);

  // Printed once.
  fixture.componentRef.setInput('subscription', { id: 1, label: 'Patrons' });
  // The new label must not reach a card that is already drawn: the text read before has to stay
  // word for word.
  await fixture.whenStable();
  expect(read()).toBe(card);
});
