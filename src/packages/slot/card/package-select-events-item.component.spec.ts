import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Package, PackageItemReservation } from '../../../store/model/package';
import {
  PackageItemReservationStatus,
  PackageStatus,
  PackageType,
} from '../../../store/model/package.enums';
import { SlotStatus } from '../slot';
import { PackageSelectEventsItemComponent } from './package-select-events-item.component';

const S = PackageItemReservationStatus;
const PACKAGE: Package = {
  id: 5,
  type: PackageType.EVENTSELECTABLE,
  status: PackageStatus.AVAILABLE,
  packageItems: [],
};
const SELECTED: PackageItemReservation = {
  id: 1,
  packageItem: { id: 51 },
  performance: { id: 7, basicEventInfo: { id: 7, name: 'Faust' } },
  status: S.RESERVED_EXTERNAL,
  seatsWithPrices: [{ seat: { id: 'a', row: '7', seatNumber: '10' }, price: 36, currency: 'EUR' }],
};
const ready = (status: PackageItemReservationStatus): SlotStatus => ({
  isGenerating: false,
  isReserving: false,
  status,
});

describe('a slot', () => {
  const show = async (
    selectedItem: PackageItemReservation | undefined,
    status?: SlotStatus,
    pkg: Partial<Package> = {},
  ) => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    const fixture = TestBed.createComponent(PackageSelectEventsItemComponent);
    const set = (selected?: PackageItemReservation) => {
      const packageItem = { id: 51, optional: true };
      const selectionItem = { packageItem, selectedItem: selected, onlyOneEvent: false };
      fixture.componentRef.setInput('selectionItem', selectionItem);
      return fixture.whenStable();
    };
    fixture.componentRef.setInput('index', 2);
    fixture.componentRef.setInput('package', { ...PACKAGE, ...pkg });
    fixture.componentRef.setInput('status', status);
    await set(selectedItem);
    return { element: fixture.nativeElement as HTMLElement, set };
  };
  const linesOf = (element: HTMLElement) =>
    [...element.querySelectorAll('li, .hint, .pending')].map((line) =>
      line.textContent!.replace(/\s+/g, ' ').trim(),
    );
  const SEAT = 'ticketcontainer.row-fallback 7 | ticketcontainer.seat 10 €36.00';

  it.each<[string, SlotStatus | undefined, Partial<PackageItemReservation>, string[]]>([
    ['is silent before anything is known of its seats', undefined, {}, []],
    ['lists its seats', ready(S.RESERVED_EXTERNAL), {}, [SEAT]],
    [
      'says when the server has changed them',
      ready(S.RESERVED_EXTERNAL),
      { seatsChanged: true },
      [SEAT, 'package.select-slots.seats-changed'],
    ],
    [
      'hides them while others are reserved',
      { ...ready(S.RESERVED_EXTERNAL), isReserving: true },
      {},
      ['package.select-slots.labels.reserving-seats'],
    ],
    ['asks for seats', ready(S.DEFAULT), {}, ['package.select-slots.error.NO_SEATS_SELECTED']],
    [
      'asks for categories where seats have no numbers',
      ready(S.NO_SEATS_SELECTED),
      { freeSeating: true },
      ['package.select-slots.error.NO_SEATS_SELECTED_categories'],
    ],
    [
      'says that the house did not answer',
      ready(S.RESERVED_LM),
      {},
      ['package.select-slots.error.RESERVED_LM'],
    ],
    [
      'reports no fault while the server still looks for seats',
      { ...ready(S.RESERVED_LM), isGenerating: true },
      {},
      ['package.select-slots.labels.generating-seats'],
    ],
    [
      'says what its seats wait for',
      { ...ready(S.RESERVED_LM), isWaiting: true },
      {},
      ['package.select-slots.labels.waiting'],
    ],
  ])('%s', async (_, status, fields, lines) => {
    const { element } = await show({ ...SELECTED, ...fields }, status);
    expect(linesOf(element)).toEqual(lines);
  });

  it('asks for nothing that the server chooses', async () => {
    const pkg = { useBestSeatReservation: true };
    const { element } = await show(SELECTED, ready(S.NO_SEATS_SELECTED), pkg);
    expect(linesOf(element)).toEqual([]);
  });

  it('is empty again once its evening has been removed', async () => {
    const { element, set } = await show(SELECTED, ready(S.RESERVED_EXTERNAL));
    expect(element.querySelector('h3')?.textContent).toBe('Faust');
    await set(undefined);
    expect(element.querySelector('h3')).toBeNull();
    expect(element.querySelector('.choose')).not.toBeNull();
  });
});
