import { inject, Injectable } from '@angular/core';
import type { AlertOptions, ModalOptions, PopoverOptions, ToastOptions } from '@ionic/angular';
import { Platform } from '@ionic/angular/platform';
import { TranslateService } from '@ngx-translate/core';
import { filter, merge, NEVER, Observable, Subject, Subscription } from 'rxjs';
import { ABOVE_PAGES } from '../navigation/device-back';
import { orOpenAnew } from '../server/load-part';
import { LoadingProvider } from './loading.provider';
import { OverlayControllers } from './overlay-controllers';
import { findOpen, keepPageAccessible } from './page-access';
import { ignoreSecondTap } from './second-tap';
import { findName, nameMenu, nameSheet } from './sheet-name';
import { untilThere, watchPage } from './while-loading';

interface Waiting {
  /** Closes it without an answer: the page that asked has been left. */
  until$?: Observable<unknown>;
  /** Stays when another page opens below it: the visitor has to learn how it ends. */
  outlastsPage?: boolean;
}
type Component = ModalOptions['component'];
type Sheet = Omit<ModalOptions, 'component'> & { component: Component | Promise<Component> };
interface Ending<Data> {
  role?: string;
  data?: Data;
}
type Asking = HTMLIonAlertElement | HTMLIonModalElement | HTMLIonPopoverElement;

const CLOSING_TIME = 500;

/** Everything that lies on top of a screen. */
@Injectable({ providedIn: 'root' })
export class Overlays extends OverlayControllers {
  private readonly translate = inject(TranslateService);
  private readonly platform = inject(Platform);
  private readonly loadingProvider = inject(LoadingProvider);
  /** What is there already, or on its way: a second tap must not open it again. */
  private readonly open = new Set<unknown>();
  /** Another page comes: what is still on its way must not appear there. */
  readonly cleared$ = new Subject<void>();
  /** Stay when another page comes: whoever opened them knows when they have to go. */
  readonly lasting = new WeakSet<HTMLElement>();

  constructor() {
    super();
    keepPageAccessible();
    ignoreSecondTap();
  }

  /** Closes what lies on top, because another page comes. */
  clear(): void {
    this.cleared$.next();
    findOpen('ion-action-sheet', 'ion-alert', 'ion-modal', 'ion-popover')
      .filter((overlay) => !this.lasting.has(overlay))
      .forEach((overlay) => void overlay.dismiss());
  }

  /**
   * Asks the visitor something and waits for the button. Its texts may be keys. Asked again before
   * there is an answer, the question counts as cancelled. Without a role nobody has answered: the
   * page is on its way out, and must not be left once more.
   */
  async ask<Values = unknown>({
    until$,
    outlastsPage,
    ...options
  }: AlertOptions & Waiting): Promise<{ role?: string; values?: Values }> {
    const texts = {
      header: this.toText(options.header),
      subHeader: this.toText(options.subHeader),
      message: this.toText(options.message),
    };
    const question = JSON.stringify(texts);
    if (this.open.has(question)) return { role: 'cancel' };
    this.open.add(question);
    const create = async () => {
      const alerts = await this.alert();
      return alerts.create({ ...options, ...texts, buttons: this.toTexts(options.buttons) });
    };
    const { role, data } = await this.wait<{ values?: Values }, HTMLIonAlertElement>(create, {
      until$,
      outlastsPage,
    }).finally(() => this.open.delete(question));
    return { role, values: data?.values };
  }

  /** Opens a sheet and waits for what it closes with. One that is open already answers nothing. */
  openSheet<Data = unknown>({
    until$,
    outlastsPage,
    ...options
  }: Sheet & Waiting): Promise<Ending<Data>> {
    let opened: Component | undefined;
    const isElsewhere = watchPage();
    const create = async () => {
      const files = Promise.all([options.component, this.modal()]);
      const [component, modals] = await untilThere(this.loadingProvider, files);
      if (this.open.has(component) || (!outlastsPage && isElsewhere())) return undefined;
      this.open.add((opened = component));
      return modals.create({ ...options, component });
    };
    return this.wait<Data, HTMLIonModalElement>(
      create,
      { until$, outlastsPage },
      nameSheet,
    ).finally(() => this.open.delete(opened));
  }

  /** Opens a small sheet beside what was tapped, and waits for what it closes with. */
  openPopover<Data = unknown>({
    until$,
    outlastsPage,
    ...options
  }: PopoverOptions & Waiting): Promise<Ending<Data>> {
    const opener = findName(options.event);
    return this.wait<Data, HTMLIonPopoverElement>(
      async () => (await this.popover()).create(options),
      { until$, outlastsPage },
      (menu) => nameMenu(menu, opener),
    );
  }

  /** Says something in passing, below the header. Its texts may be keys. */
  async tell(options: ToastOptions): Promise<HTMLIonToastElement> {
    const toasts = await this.toast();
    await Promise.all(closingSheets().map((sheet) => sheet.onDidDismiss()));
    const toast = await toasts.create({
      position: 'top',
      positionAnchor: findHeader(),
      ...options,
      message: this.toText(options.message),
      buttons: this.toTexts(options.buttons),
    });
    await toast.present();
    return toast;
  }

  private async wait<Data, Overlay extends Asking>(
    create: () => Promise<Overlay | undefined>,
    { until$ = NEVER, outlastsPage = false }: Waiting,
    onPresented?: (overlay: Overlay) => void,
  ): Promise<Ending<Data>> {
    let overlay: Overlay | undefined;
    let hasLeft = false;
    const pageGoes$ = this.cleared$.pipe(filter(() => !outlastsPage));
    const leaving = merge(until$, pageGoes$).subscribe(() => {
      hasLeft = true;
      void overlay?.dismiss();
    });
    try {
      // What outlasts the page tells of an order: the page stays, too.
      overlay = await (outlastsPage ? create() : orOpenAnew(create()));
      if (!overlay) return {};
      if (outlastsPage) this.lasting.add(overlay);
      if (hasLeft) {
        overlay.remove();
        return {};
      }
      leaving.add(this.takeBackButton(overlay));
      // It may close itself at once.
      const ending = overlay.onWillDismiss<Data>();
      await overlay.present();
      onPresented?.(overlay);
      return await ending;
    } finally {
      leaving.unsubscribe();
    }
  }

  /** The kit's own closes only what can be tapped away, and leaves the rest to the page below. */
  private takeBackButton(overlay: Asking): Subscription {
    const presses = this.platform.backButton.subscribeWithPriority(ABOVE_PAGES, () => {
      if (findOpen('ion-loading').length) return;
      if ('buttons' in overlay) void overlay.dismiss(undefined, 'backdrop');
      // Without a way out of its own it wants an answer.
      else overlay.querySelector<HTMLElement>('nv-close-button ion-button')?.click();
    });
    // The second of two quick presses isn't meant for the page either.
    return new Subscription(() => void setTimeout(() => presses.unsubscribe(), CLOSING_TIME));
  }

  private toText<Text>(text: Text): Text {
    return typeof text === 'string' && text ? this.translate.instant(text) : text;
  }

  private toTexts<Button extends { text?: string }>(
    buttons?: (string | Button)[],
  ): (string | Button)[] | undefined {
    return buttons?.map((button) =>
      typeof button === 'string'
        ? this.toText(button)
        : { ...button, text: this.toText(button.text) },
    );
  }
}

/** That of the screen on top: its buttons stay free. */
const findHeader = (): HTMLElement | undefined =>
  [...document.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden) > ion-header')]
    .filter(({ offsetHeight }) => offsetHeight > 0)
    .at(-1);

/** Sheets that are sliding away, with a header that is no place to hang anything below. */
const closingSheets = () =>
  // The kit takes no more taps on them.
  findOpen('ion-modal').filter(({ style }) => style.pointerEvents === 'none');
