/*
 * Checks when a key gives way to the general UNKNOWN text beside it: only if it has no text itself
 * and the general one exists.
 */
import { TestBed } from '@angular/core/testing';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { KnownKeyPipe } from './known-key.pipe';

it.each([
  ['has a text', 'state.OPEN', 'state.OPEN'],
  ['only a newer app has a text for', 'state.PAUSED', 'state.UNKNOWN'],
  ['has no general text beside it', 'reason.PAUSED', 'reason.PAUSED'],
])('finds the text of what %s', (_, key, found) => {
  TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  const translate = TestBed.inject(TranslateService);
  translate.setTranslation('en', { 'state.OPEN': 'Open', 'state.UNKNOWN': 'Not known' });
  translate.use('en');
  // The pipe calls inject() while it is constructed, which needs an injection context.
  const pipe = TestBed.runInInjectionContext(() => new KnownKeyPipe());
  expect(pipe.transform(key)).toBe(found);
});
