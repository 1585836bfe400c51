/*
 * Checks which region the picker starts with and which actions a choice sends, once as a plain
 * modal and once as part of the introduction. The open function fills the store, sets the inputs
 * and draws the component. The tests then choose through the radio group, press save and compare
 * the recorded actions in full.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { initAction } from '../../store/actions/init.actions';
import { NavigationActions } from '../../store/actions/navigation.actions';
import { RegionActions } from '../../store/actions/region.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { StorageKeys } from '../../store/model/storage-keys';
import { startStore } from '../../testing/start-store';
import RegionSelectionComponent from './region-selection.component';

const REGIONS = [
  { id: 1, label: 'Berlin' },
  { id: 2, label: 'Hamburg' },
];

describe('the region picker', () => {
  const open = async (inputs: Record<string, boolean>) => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
      ],
    });
    // The values are passed as JSON text under their storage keys: Berlin is the selected region,
    // and Hamburg is available besides it.
    TestBed.inject(Store).dispatch(
      initAction({
        [StorageKeys.KEY_SELECTED_REGION]: JSON.stringify(REGIONS[0]),
        [StorageKeys.KEY_AVAILABLE_REGIONS]: JSON.stringify(REGIONS),
      }),
    );
    const actions: Action[] = [];
    // Subscribed after the setup, and the subject does not replay, so the list begins after
    // initAction.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
    const fixture = TestBed.createComponent(RegionSelectionComponent);
    // The inputs are set before the first draw, because the preselected region depends on
    // fromIntro.
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    const find = (selector: string) =>
      (fixture.nativeElement as HTMLElement).querySelector(selector)! as HTMLElement & {
        disabled: boolean;
        value?: number;
      };
    const choose = async (value: number) => {
      find('ion-radio-group').dispatchEvent(new CustomEvent('ionChange', { detail: { value } }));
      await fixture.whenStable();
    };
    return { actions, find, choose };
  };

  it('begins with the region of the visitor', async () => {
    const { actions, find, choose } = await open({ isModal: true });
    expect(find('ion-radio-group').value).toBe(1);
    await choose(2);
    find('.save').click();
    // The full comparison also proves that introFinished is not sent outside the introduction.
    expect(actions).toEqual([RegionActions.set({ regionId: 2, userChangedRegion: true })]);
  });

  it('begins with none in the introduction, which ends with the choice', async () => {
    const { actions, find, choose } = await open({ isModal: true, fromIntro: true });
    expect(find('ion-radio-group').value).toBeUndefined();
    expect(find('.save').disabled).toBe(true);
    await choose(1);
    find('.save').click();
    // The order is part of the check: the region is set before the introduction ends.
    expect(actions).toEqual([
      RegionActions.set({ regionId: 1, userChangedRegion: true }),
      NavigationActions.introFinished(),
    ]);
  });
});
