import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { SeatState } from '../../../store/model/event.enums';
import { Performance } from '../../../store/model/performance';
import { Quota } from '../../../store/model/quota';
import { QuotaSwitcherComponent } from './quota-switcher.component';

const { ENOUGH, FULL } = SeatState;
const [young, friends, press]: Quota[] = ['Young', 'Friends', 'Press'].map((name, index) => ({
  id: index + 1,
  name,
  label: `For ${name}`,
}));
const evening = (nonQuotaSeatState: SeatState, ...full: Quota[]): Performance => ({
  id: '71',
  date: '',
  nonQuotaSeatState,
  quotaSeatStates: full.map(({ id }) => ({ quotaId: id, seatState: FULL })),
});

describe('the choice of a quota', () => {
  const show = async (inputs: Record<string, unknown>) => {
    const fixture = TestBed.createComponent(QuotaSwitcherComponent);
    const set = async (changes: Record<string, unknown>) => {
      Object.entries(changes).forEach(([name, value]) =>
        fixture.componentRef.setInput(name, value),
      );
      await fixture.whenStable();
    };
    await set({ eventId: 7, ...inputs });
    const find = (selector: string) =>
      [...fixture.nativeElement.querySelectorAll(selector)] as HTMLElement[];
    const textOf = (element: HTMLElement) => element.textContent!.trim();
    const tap = async (element: HTMLElement) => {
      element.click();
      await fixture.whenStable();
    };
    return {
      set,
      open: () => tap(find('[aria-expanded]')[0]),
      choose: (name: string) => tap(find('li button').find((row) => textOf(row) === name)!),
      shown: () => textOf(find('[aria-expanded], p')[0]),
      offered: () => find('li button').map(textOf),
      canOpen: () => find('[aria-expanded]').length > 0,
      component: fixture.componentInstance,
    };
  };

  beforeEach(() => {
    TestBed.configureTestingModule({ providers: [provideTranslateService()] });
  });

  it.each([
    [
      'regular tickets and the others',
      young,
      evening(ENOUGH),
      ['quotas.default.title', 'For Friends', 'For Press'],
    ],
    [
      'only quotas to those with regular tickets',
      undefined,
      evening(ENOUGH),
      ['For Young', 'For Friends', 'For Press'],
    ],
    ['nothing that is sold out', young, evening(FULL, press), ['For Friends']],
  ])('offers %s', async (_, selectedQuota, performance, offered) => {
    const switcher = await show({ quotas: [young, friends, press], selectedQuota, performance });
    await switcher.open();
    expect(switcher.offered()).toEqual(offered);
  });

  it('is none where nothing else is left', async () => {
    const switcher = await show({
      quotas: [young],
      selectedQuota: young,
      performance: evening(FULL),
    });
    expect([switcher.shown(), switcher.canOpen()]).toEqual(['Young', false]);
  });

  it('shows at once, and goes back when the quota stays closed', async () => {
    const performance = evening(ENOUGH);
    const switcher = await show({ quotas: [young, friends], selectedQuota: young, performance });
    const chosen: unknown[] = [];
    switcher.component.selectQuota.subscribe((choice) => chosen.push(choice));
    await switcher.open();
    await switcher.choose('For Friends');
    await switcher.set({ fetching: true });
    expect(chosen).toEqual([{ quotaId: friends.id, eventId: 7, performance }]);
    expect([switcher.shown(), ...switcher.offered()]).toEqual(['Friends']);
    await switcher.set({ fetching: false });
    expect(switcher.shown()).toBe('Young');
  });
});
