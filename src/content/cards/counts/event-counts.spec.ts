/*
 * Renders the chips with the real English texts and compares their aria-labels, so counting,
 * limits and the choice of singular or plural are tested together.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import texts from '../../../event/texts/en.json';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EAttendingType } from '../../../store/model/content.enums';
import { EventCountsComponent } from './event-counts.component';

// In the first row 42 is above the limit of 5. In the second, 4 is below it and 0 friends are
// hidden without showZero. In the third, showZero brings back the 0 friends, but the missing
// soldTicketsCount still gives no chip.
it.each([
  [
    { soldTicketsCount: 42, friendsFavouritesCount: 1 },
    false,
    ['42 persons are attending', '1 friend is interested'],
  ],
  [{ soldTicketsCount: 4, friendsFavouritesCount: 0 }, false, []],
  [{ friendsFavouritesCount: 0 }, true, ['0 friends are interested']],
])('of %j, with zero: %s, a screen reader says %j', async (additionalEventInfo, showZero, said) => {
  const config = {
    attendingIndicator: { type: EAttendingType.General, lowerLimit: 5 },
    wishlistIndicator: { type: EAttendingType.Friends, lowerLimit: 0 },
  };
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular(),
      provideTranslateService(),
      { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: config }) },
    ],
  });
  // The texts must be in place before the component renders, or the labels would hold bare keys.
  TestBed.inject(TranslateService).setTranslation('en', texts);
  TestBed.inject(TranslateService).use('en');
  const fixture = TestBed.createComponent(EventCountsComponent);
  fixture.componentRef.setInput('event', { additionalEventInfo });
  fixture.componentRef.setInput('showZero', showZero);
  await fixture.whenStable();
  const chips: HTMLElement[] = [...fixture.nativeElement.querySelectorAll('ion-chip')];
  expect(chips.map((chip) => chip.getAttribute('aria-label'))).toEqual(said);
});
