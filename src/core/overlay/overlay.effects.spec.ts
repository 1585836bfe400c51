import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ErrorHandler,
  input,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Platform } from '@ionic/angular/platform';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideEffects } from '@ngrx/effects';
import { Action, provideStore, Store } from '@ngrx/store';
import { provideTranslateService, TranslateService } from '@ngx-translate/core';
import { AlertActions } from '../../store/actions/alert.actions';
import { ModalActions } from '../../store/actions/modal.actions';
import { ToastActions } from '../../store/actions/toast.actions';
import { OverlayEffects } from './overlay.effects';
import { Overlays } from './overlays';

@Component({
  selector: 'nv-greeting',
  template: 'Hallo {{ name() }}',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class GreetingComponent {
  readonly name = input('');
}

@Component({
  selector: 'nv-form',
  template: '<nv-close-button><ion-button (click)="close($event)" /></nv-close-button>',
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class FormComponent {
  protected close({ target }: Event): void {
    void (target as HTMLElement).closest('ion-modal')?.dismiss(undefined, 'closed');
  }
}

describe('overlays that are asked for through the store', () => {
  const errorHandler = { handleError: vi.fn() };
  let dispatch: (action: Action) => void;

  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [
        provideIonicAngular({ animated: false, useSetInputAPI: true }),
        provideTranslateService(),
        // A frozen component could not be created.
        provideStore({}, { runtimeChecks: { strictActionImmutability: false } }),
        provideEffects(OverlayEffects),
        { provide: ErrorHandler, useValue: errorHandler },
      ],
    });
    const translate = TestBed.inject(TranslateService);
    translate.use('de');
    translate.setTranslation('de', { later: 'Später', news: 'Neues ist da' });
    const store = TestBed.inject(Store);
    dispatch = (action) => store.dispatch(action);
    errorHandler.handleError.mockClear();
    // What another test left open would be found first.
    document.querySelectorAll('ion-modal, ion-alert, ion-toast').forEach((left) => left.remove());
  });

  const find = <Name extends keyof HTMLElementTagNameMap>(name: Name) =>
    vi.waitFor(() => {
      const overlay = document.querySelector(name);
      if (!overlay?.isConnected) throw new Error(`no ${name}`);
      return overlay;
    });

  it('answer a toast with the callback of the button, and no other', async () => {
    const answers: string[] = [];
    const onDidDismiss = {
      install: () => answers.push('install'),
      timeout: () => answers.push('timeout'),
    };
    const buttons = ['later', { text: 'later', role: 'install' }];
    dispatch(ToastActions.create({ options: { message: 'news', buttons }, onDidDismiss }));
    const toast = await find('ion-toast');
    expect(toast.message).toBe('Neues ist da');
    expect(toast.buttons).toEqual(['Später', { text: 'Später', role: 'install' }]);
    await toast.dismiss(undefined, 'install');
    await vi.waitFor(() => expect(answers).toEqual(['install']));

    dispatch(ToastActions.create({ options: { message: 'news', duration: 1 }, onDidDismiss }));
    await vi.waitFor(() => expect(answers).toEqual(['install', 'timeout']));
  });

  it('translate an alert, and leave free text as it is', async () => {
    const options = { header: 'news', message: 'Free text.', buttons: ['OK'] };
    dispatch(AlertActions.create({ options }));
    const alert = await find('ion-alert');
    expect(alert).toMatchObject({ header: 'Neues ist da', message: 'Free text.', buttons: ['OK'] });
    await alert.dismiss();
  });

  it('ask once for two quick taps, and again after the answer', async () => {
    const ask = () => TestBed.inject(Overlays).ask({ header: 'news', buttons: ['OK'] });
    for (const role of ['confirm', 'later']) {
      const answer = ask();
      expect(await ask()).toEqual({ role: 'cancel' });
      const alert = await find('ion-alert');
      await vi.waitFor(async () => expect(await alert.dismiss(undefined, role)).toBe(true));
      expect(await answer).toMatchObject({ role });
      await vi.waitFor(() => expect(document.querySelector('ion-alert')).toBeNull());
    }
  });

  it('close with a tap beside them, but not with the second of two quick ones', async () => {
    const isThere = new Promise((resolve) =>
      document.addEventListener('ionModalDidPresent', resolve, { once: true }),
    );
    const ending = TestBed.inject(Overlays).openSheet({ component: GreetingComponent });
    await isThere;
    const modal = await find('ion-modal');
    const tapBeside = () => modal.shadowRoot?.querySelector<HTMLElement>('ion-backdrop')?.click();
    tapBeside();
    await new Promise((resolve) => setTimeout(resolve, 600));
    expect(modal.isConnected).toBe(true);
    tapBeside();
    expect(await ending).toMatchObject({ role: 'backdrop' });
  });

  it('open a sheet once, though the second tap comes before it has loaded', async () => {
    const component = Promise.resolve(GreetingComponent);
    const open = () => TestBed.inject(Overlays).openSheet({ component });
    const ending = open();
    expect(await open()).toEqual({});
    dispatch(ModalActions.create({ options: { component: GreetingComponent } }));
    const modal = await find('ion-modal');
    await vi.waitFor(async () => expect(await modal.dismiss('read')).toBe(true));
    expect(await ending).toMatchObject({ data: 'read' });
    expect(document.querySelector('ion-modal')).toBeNull();
  });

  it('say that a sheet is on its way when it takes its time, until it is there or lost', async () => {
    const isAnnounced = () => !!document.querySelector('ion-loading');
    const lost = new Error('lost');
    for (const ending of ['there', 'lost']) {
      let end = () => undefined as void;
      const component = new Promise<typeof GreetingComponent>((resolve, reject) => {
        end = () => (ending === 'lost' ? reject(lost) : resolve(GreetingComponent));
      });
      const sheet = TestBed.inject(Overlays).openSheet({ component });
      await vi.waitFor(() => expect(isAnnounced()).toBe(true));
      end();
      if (ending === 'lost') await expect(sheet).rejects.toBe(lost);
      else {
        const modal = await find('ion-modal');
        expect(isAnnounced()).toBe(false);
        await vi.waitFor(async () => expect(await modal.dismiss('read')).toBe(true));
        await sheet;
      }
      expect(isAnnounced()).toBe(false);
    }
  });

  it('never come on another page when they are late', async () => {
    let arrive: (type: typeof GreetingComponent) => void = () => undefined;
    const component = new Promise<typeof GreetingComponent>((resolve) => (arrive = resolve));
    const { pathname } = location;
    Object.assign(navigator, { userActivation: { isActive: true } });
    const sheet = TestBed.inject(Overlays).openSheet({ component });
    await find('ion-loading');
    history.pushState(null, '', '/elsewhere');
    arrive(GreetingComponent);
    expect(await sheet).toEqual({});
    history.replaceState(null, '', pathname);
    Object.assign(navigator, { userActivation: undefined });
  });

  it('go with their page, also those on their way, unless they outlast it', async () => {
    const overlays = TestBed.inject(Overlays);
    let arrive: (type: typeof GreetingComponent) => void = () => undefined;
    const component = new Promise<typeof GreetingComponent>((resolve) => (arrive = resolve));
    const endings = [
      overlays.ask({ header: 'news', buttons: ['OK'] }),
      overlays.openSheet({ component }),
    ];
    await find('ion-alert');
    overlays.clear();
    arrive(GreetingComponent);
    // Nobody has answered: "no" would be an answer, too.
    for (const ending of endings) expect((await ending).role).toBeUndefined();
    await vi.waitFor(() => expect(document.querySelector('ion-modal, ion-alert')).toBeNull());

    const payment = overlays.openSheet({ component: GreetingComponent, outlastsPage: true });
    const modal = await find('ion-modal');
    const news = overlays.ask({ header: 'news', buttons: ['OK'] });
    await find('ion-alert');
    overlays.clear();
    await news;
    await vi.waitFor(async () => expect(await modal.dismiss('paid')).toBe(true));
    expect(await payment).toMatchObject({ data: 'paid' });
  });

  it('close the topmost modal with its result, and go on after a refusal', async () => {
    dispatch(ModalActions.dismiss());
    await vi.waitFor(() => expect(errorHandler.handleError).toHaveBeenCalledOnce());

    const componentProps = { name: 'Ada' };
    dispatch(ModalActions.create({ options: { component: GreetingComponent, componentProps } }));
    const modal = await find('ion-modal');
    // Before that the kit finds none to close.
    await vi.waitFor(() => expect(modal.className).not.toContain('overlay-hidden'));
    expect(modal.textContent).toContain('Hallo Ada');
    dispatch(ModalActions.dismiss(7, 'chosen'));
    expect(await modal.onDidDismiss()).toEqual({ data: 7, role: 'chosen' });
  });

  it('take the device\'s "back" from the page, also where a tap beside them does nothing', async () => {
    const { backButton } = TestBed.inject(Platform);
    const leavePage = vi.fn();
    const page = backButton.subscribeWithPriority(10, leavePage);
    const goBack = () => {
      const handlers: [number, (passOn: () => void) => void][] = [];
      const register = (...handler: (typeof handlers)[number]) => handlers.push(handler);
      document.dispatchEvent(new CustomEvent('ionBackButton', { detail: { register } }));
      const highest = Math.max(...handlers.map(([priority]) => priority));
      handlers
        .filter(([priority]) => priority === highest)
        .at(-1)?.[1](() => undefined);
    };
    const overlays = TestBed.inject(Overlays);
    const sheet = overlays.openSheet({ component: FormComponent, backdropDismiss: false });
    await vi.waitFor(() => expect(document.querySelector('nv-close-button')).toBeTruthy());
    const question = overlays.ask({ header: 'news', buttons: ['OK'], backdropDismiss: false });
    await find('ion-alert');
    goBack();
    expect(await question).toMatchObject({ role: 'backdrop' });
    await vi.waitFor(() => {
      goBack();
      expect(document.querySelector('nv-close-button')).toBeNull();
    });
    expect(await sheet).toMatchObject({ role: 'closed' });

    const greeting = overlays.openSheet({ component: GreetingComponent, backdropDismiss: false });
    const modal = await find('ion-modal');
    await vi.waitFor(() => expect(modal.textContent).toContain('Hallo'));
    goBack();
    expect(leavePage).not.toHaveBeenCalled();
    await vi.waitFor(async () => expect(await modal.dismiss('read')).toBe(true));
    expect(await greeting).toMatchObject({ data: 'read' });
    // The second of two quick presses.
    goBack();
    expect(leavePage).not.toHaveBeenCalled();
    await vi.waitFor(() => {
      goBack();
      expect(leavePage).toHaveBeenCalledOnce();
    });
    page.unsubscribe();
  });
});
