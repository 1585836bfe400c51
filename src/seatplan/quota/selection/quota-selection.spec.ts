import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { firstValueFrom, Subject } from 'rxjs';
import { Overlays } from '../../../core/overlay/overlays';
import { REGULAR_TICKETS } from '../../../store/model/quota';
import { QuotaSelection } from './quota-selection';

it.each([
  ['closes the question gets regular tickets', 'closed$', REGULAR_TICKETS],
  ['leaves the page has not answered', 'cleared$', undefined],
] as const)('who %s', async (_, way, outcome) => {
  const ends = { closed$: new Subject<object>(), cleared$: new Subject<object>() };
  const modal = {
    present: () => Promise.resolve(),
    onWillDismiss: vi.fn(() => firstValueFrom(ends.closed$)),
    dismiss: () => ends.closed$.next({}),
  };
  const overlays = { ...ends, modal: () => Promise.resolve({ create: () => modal }) };
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: Overlays, useValue: overlays }],
  });
  const choice$ = TestBed.inject(QuotaSelection).open$([]);
  const chosen = firstValueFrom(choice$, { defaultValue: undefined });
  await vi.waitFor(() => expect(modal.onWillDismiss).toHaveBeenCalled());
  ends[way].next({});
  expect(await chosen).toBe(outcome);
});
