/*
 * Checks the app update effects by the toasts they raise and by their calls on the loading screen
 * and the update service, both of which are mocks. A test sets the answers of the service,
 * dispatches an action, lets the promises settle and then looks at the actions that the store has
 * seen.
 */
import { TestBed } from '@angular/core/testing';
import { Action, ScannedActionsSubject, Store } from '@ngrx/store';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { AppUpdateActions } from '../../store/actions/app-update.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { startStore } from '../../testing/start-store';
import { ROLLBAR } from '../plugins/error-reporter.plugin';
import { LIVE_UPDATE_PLUGIN } from '../plugins/live-update.plugin';
import { AppUpdateEffects } from './app-update.effects';

describe('update of the app', () => {
  let store: Store;
  let actions: Action[];
  const loading = { present: vi.fn(), dismiss: vi.fn(), updateMesssage: vi.fn() };
  const service = {
    sync: vi.fn(),
    checkForUpdate: vi.fn(),
    downloadUpdate: vi.fn(),
    extractUpdate: vi.fn(),
    reloadApp: vi.fn(),
  };

  beforeEach(() => {
    // The mocks outlive a single test, so calls and answers of the one before are cleared.
    // Afterwards every step succeeds with true unless a test says otherwise.
    for (const mock of [...Object.values(loading), ...Object.values(service)])
      mock.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        startStore(AppUpdateEffects),
        { provide: LoadingProvider, useValue: loading },
        { provide: LIVE_UPDATE_PLUGIN, useValue: service },
        { provide: ROLLBAR, useValue: { warning: vi.fn() } },
      ],
    });
    store = TestBed.inject(Store);
    actions = [];
    // Does not replay earlier actions, so the list begins with what is dispatched from here on.
    TestBed.inject(ScannedActionsSubject).subscribe((action) => actions.push(action));
  });

  const toasts = () =>
    actions.filter(
      (action): action is ReturnType<typeof ToastActions.create> =>
        action.type === ToastActions.create.type,
    );
  const settle = () => new Promise((resolve) => setTimeout(resolve));

  // An undefined response makes the search fail. Finding nothing is told only to someone who
  // searched by hand, whereas an available update is announced without that.
  it.each([
    [{ available: false }, undefined, []],
    [{ available: false }, true, ['update.toast.not-available.message']],
    [{ available: true }, undefined, ['update.toast.available.message']],
    [undefined, true, ['update.toast.failed.message']],
  ])('answers %j to a search (by hand: %s) with %j', async (response, manually, messages) => {
    if (response) service.checkForUpdate.mockResolvedValue(response);
    else service.checkForUpdate.mockRejectedValue(new Error('no network'));
    store.dispatch(AppUpdateActions.checkForUpdate({ manually }));
    await settle();
    expect(toasts().map(({ options }) => options.message)).toEqual(messages);
  });

  it('leaves an offer that nobody takes to the background', async () => {
    service.checkForUpdate.mockResolvedValue({ available: true });
    store.dispatch(AppUpdateActions.checkForUpdate());
    await settle();
    // Calls the toast's own handler for the reason 'timeout', as if it had closed by itself.
    toasts()[0].onDidDismiss!['timeout']();
    expect(service.sync).toHaveBeenCalledOnce();
  });

  // The last value is the number of toasts expected: both download cases tell the visitor once, a
  // failed reload adds no toast.
  it.each([
    ['the download stops', () => service.downloadUpdate.mockRejectedValue(new Error('gone')), 1],
    ['nothing was downloaded', () => service.downloadUpdate.mockResolvedValue(false), 1],
    ['the app does not reload', () => service.reloadApp.mockRejectedValue(new Error('no')), 0],
  ])('frees the screen when %s', async (_, prepare, messages) => {
    prepare();
    store.dispatch(AppUpdateActions.updateApp());
    await settle();
    expect(toasts()).toHaveLength(messages);
    // The order matters: a dismiss before the present would leave the screen covered.
    expect(loading.dismiss).toHaveBeenCalledAfter(loading.present);
  });
});
