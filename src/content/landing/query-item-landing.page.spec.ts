/*
 * Checks that the landing page leads on when a gesture starts, and that it sets up a gesture on
 * each entrance. The gesture controller is a fake that records the options it gets, so the test
 * can call onStart itself. The item comes from the store, where a dispatched action has put it.
 */
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { GestureController } from '@ionic/angular/gesture-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { QueryItemActions } from '../../store/actions/query-item.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import { QueryItemProvider } from '../data/query-item.provider';
import QueryItemLandingPage from './query-item-landing.page';

describe('the landing page', () => {
  // The last column counts how often the gesture is destroyed: once when it has led on, and not at
  // all without a goal.
  it.each([
    ['leads on, once for each visit', 'performances/5', '/performances/5', 1],
    ['without a goal stays, and keeps listening', undefined, '/', 0],
  ])('%s', async (_, appRoute, address, removals) => {
    const destroy = vi.fn();
    const create = vi.fn<(options: { onStart: () => void }) => object>(() => ({
      enable: vi.fn(),
      destroy,
    }));
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideRouter([{ path: '**', children: [] }]),
        startStore(),
        provideTranslateService(),
        { provide: SALESCHANNEL_CONFIG, useValue: signal({ APP_CONFIG: {} }) },
        { provide: QueryItemProvider, useValue: {} },
        { provide: GestureController, useValue: { create } },
      ],
    });
    TestBed.inject(Store).dispatch(
      QueryItemActions.fetchSuccess({ queryItems: [{ id: 7, title: 'Moon', appRoute }] }),
    );
    const fixture = TestBed.createComponent(QueryItemLandingPage);
    fixture.componentRef.setInput('queryItemId', '7');
    await fixture.whenStable();
    fixture.componentInstance.ionViewDidEnter();
    create.mock.lastCall![0].onStart();
    // Without a goal this holds at once, as the router starts at '/'. The count of removals below
    // then shows that the gesture was kept.
    await vi.waitFor(() => expect(TestBed.inject(Router).url).toBe(address));
    expect(destroy).toHaveBeenCalledTimes(removals);
    expect(!!fixture.nativeElement.querySelector('.words button')).toBe(!!appRoute);
    // A second entrance has to create a second gesture, also when the first was not destroyed.
    fixture.componentInstance.ionViewDidEnter();
    expect(create).toHaveBeenCalledTimes(2);
  });
});
