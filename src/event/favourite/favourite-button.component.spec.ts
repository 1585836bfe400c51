/*
 * Taps the rendered heart and reads its state back from the `aria-label`, while the server's
 * answers are played by dispatching success and error actions by hand. The store has no reducers
 * of its own here, so the state under test is the one the button keeps itself. Toasts are gathered
 * from the action stream, because the button dispatches them rather than drawing them.
 */
import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { Action, provideStore, ScannedActionsSubject, Store } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { EventsActions } from '../../store/actions/events.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { EventItem } from '../../store/model/event';
import { FavouriteButtonComponent } from './favourite-button.component';

const event = (id: number, favorised = false): EventItem => ({
  id,
  favorised,
  basicEventInfo: { id, name: `Event ${id}` },
});

describe('the heart of an event', () => {
  const open = async (eventItem: EventItem) => {
    const fixture = TestBed.createComponent(FavouriteButtonComponent);
    fixture.componentRef.setInput('eventItem', eventItem);
    await fixture.whenStable();
    const button = (fixture.nativeElement as HTMLElement).querySelector('ion-button')!;
    return {
      tap: () => button.click(),
      // Waiting first lets the change detection that a tap or an answer has scheduled reach the
      // DOM. No translations are loaded, so the label is the bare key.
      label: async () => {
        await fixture.whenStable();
        return button.getAttribute('aria-label');
      },
    };
  };
  let store: Store;
  let toasts: unknown[];

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false }),
        provideStore(),
        provideTranslateService(),
      ],
    });
    store = TestBed.inject(Store);
    toasts = [];
    // Subscribed before a button exists, so no toast of a test can be missed.
    TestBed.inject(ScannedActionsSubject).subscribe((action: Action) => {
      if (action.type === ToastActions.create.type)
        toasts.push((action as ReturnType<typeof ToastActions.create>).options.message);
    });
  });

  it.each([
    [false, EventsActions.addFavouriteError, 'button.favorised', 'button.notfavorised'],
    [true, EventsActions.removeFavouriteError, 'button.notfavorised', 'button.favorised'],
  ])('goes back when the change fails (%s)', async (favorised, failure, meanwhile, after) => {
    const heart = await open(event(7, favorised));
    heart.tap();
    expect(await heart.label()).toBe(meanwhile);
    // The answer carries `favorised: false` in both rows, which does not matter: the button takes
    // the id from it and the outcome from the action's type.
    store.dispatch(failure({ eventItem: event(7) }));
    expect(await heart.label()).toBe(after);
    expect(toasts).toEqual(['performance.toast.favourites.error']);
  });

  it('tells its own outcome from that of another event', async () => {
    const [faust, tosca] = [await open(event(7)), await open(event(8))];
    faust.tap();
    tosca.tap();
    // The answers come in the opposite order of the taps, so a button that took the first answer
    // for its own would show the wrong heart.
    store.dispatch(EventsActions.addFavouriteError({ eventItem: event(8) }));
    store.dispatch(EventsActions.addFavouriteSuccess({ eventItem: event(7) }));
    expect([await faust.label(), await tosca.label()]).toEqual([
      'button.favorised',
      'button.notfavorised',
    ]);
  });

  it('stands as the last answer says after quick taps', async () => {
    const heart = await open(event(7));
    heart.tap();
    heart.tap();
    // Two taps leave two answers open and the heart empty again. The first answer must not fill
    // it; the second, a failed removal, means that the event is still on the list.
    store.dispatch(EventsActions.addFavouriteSuccess({ eventItem: event(7) }));
    expect(await heart.label()).toBe('button.notfavorised');
    store.dispatch(EventsActions.removeFavouriteError({ eventItem: event(7) }));
    expect(await heart.label()).toBe('button.favorised');
  });
});
