import { Injectable } from '@angular/core';
import { createEffect } from '@ngrx/effects';
import {
  delay,
  filter,
  fromEvent,
  map,
  merge,
  Observable,
  of,
  startWith,
  switchMap,
  take,
  tap,
} from 'rxjs';
import { filterNonNull } from '../pages/stream';

/** The first one that can be seen. */
const HEADINGS = ['h1, [role="heading"][aria-level="1"]', 'ion-title'];
const OVERLAYS = 'ion-modal, ion-popover, ion-alert, ion-action-sheet';

/**
 * Whoever can't see that the screen has changed hears where they are: the focus moves to its heading
 * and, on the way back, to what led away from it.
 */
@Injectable()
export class ScreenFocusEffects {
  /** What the visitor used last, on any screen. */
  private used?: HTMLElement;
  private readonly waysOn = new WeakMap<Element, HTMLElement>();

  readonly rememberUsed$ = createEffect(
    () =>
      // A tab answers to keys by itself, without a click.
      merge(hear('click'), hear('ionTabButtonClick')).pipe(
        tap((event) => (this.used = findControl(event))),
      ),
    { dispatch: false },
  );

  readonly rememberWayOn$ = createEffect(
    () =>
      hear('ionViewWillLeave').pipe(
        map(toScreen),
        tap((screen) => {
          if (this.used && holds(screen, this.used)) this.waysOn.set(screen, this.used);
          else this.waysOn.delete(screen);
        }),
      ),
    { dispatch: false },
  );

  readonly moveFocus$ = createEffect(
    () =>
      hear('ionViewDidEnter').pipe(
        map(toScreen),
        filter((screen) => !screen.closest(OVERLAYS)),
        switchMap((screen) => {
          const wayOn = this.waysOn.get(screen);
          // Not when the app opens: then the visitor hears all of it anyway.
          const mayMove = () => !!this.used && isFree(screen);
          if (wayOn && isDrawn(wayOn) && mayMove()) wayOn.focus({ preventScroll: true });
          return findHeading$(screen).pipe(
            switchMap((heading) =>
              merge(
                whenUncovered$().pipe(tap(() => mayMove() && moveTo(heading))),
                changesIn$(heading).pipe(tap(() => nameWindow(heading))),
              ),
            ),
          );
        }),
      ),
    { dispatch: false },
  );
}

/** Ionic's own events don't bubble, so they are caught on the way down. */
const hear = <Heard extends Event>(name: string): Observable<Heard> =>
  fromEvent<Heard>(document, name, { capture: true });

/** A page that holds others comes and goes for the one that can be seen. */
function toScreen({ target }: Event): HTMLElement {
  const page = target as HTMLElement;
  return [...page.querySelectorAll<HTMLElement>('.ion-page:not(.ion-page-hidden)')].at(-1) ?? page;
}

/**
 * The kit's controls keep the part that takes the focus to themselves. A tap may miss it: some reach
 * over their whole card.
 */
function findControl(event: Event): HTMLElement | undefined {
  const control = event
    .composedPath()
    .find(
      (part): part is HTMLElement =>
        part instanceof HTMLElement &&
        part.matches('a, button, input, [tabindex], ion-button, ion-tab-button'),
    );
  return control?.shadowRoot?.querySelector<HTMLElement>('a, button') ?? control;
}

function holds(screen: Element, part: Element): boolean {
  const root = part.getRootNode();
  return screen.contains(root instanceof ShadowRoot ? root.host : part);
}

/** A screen may have put the focus into a field, and a sheet may have opened over it. */
const isFree = (screen: Element): boolean => {
  const { activeElement } = document;
  return !screen.contains(activeElement) && !activeElement?.closest(OVERLAYS);
};

/** The login that a screen had asked for may still lie over it. */
const whenUncovered$ = (): Observable<unknown> =>
  document.activeElement?.closest(OVERLAYS) ? hear('didDismiss').pipe(take(1), delay(0)) : of(true);

const isDrawn = (element: Element): boolean => element.getClientRects().length > 0;

/** As `checkVisibility` would tell it, which iPhones only know since iOS 17.4. */
const isVisible = (element: Element): boolean =>
  isDrawn(element) && getComputedStyle(element).visibility === 'visible' && !isFaded(element);

const isFaded = (element: Element): boolean =>
  getComputedStyle(element).opacity === '0' ||
  (!!element.parentElement && isFaded(element.parentElement));

const changesIn$ = (element: Element): Observable<void> =>
  new Observable<void>((subscriber) => {
    const observer = new MutationObserver(() => subscriber.next());
    const attributeFilter = ['class'];
    observer.observe(element, {
      attributeFilter,
      characterData: true,
      childList: true,
      subtree: true,
    });
    return () => observer.disconnect();
  }).pipe(startWith(undefined));

/**
 * It may come with the server's answer. A title that only shows after scrolling repeats another one,
 * and that of a step still to come is inert.
 */
const findHeading$ = (screen: Element): Observable<HTMLElement> =>
  changesIn$(screen).pipe(
    map(() =>
      HEADINGS.flatMap((kind) => [...screen.querySelectorAll<HTMLElement>(kind)]).find(
        (one) => one.textContent.trim() && !one.closest('[inert]') && isVisible(one),
      ),
    ),
    filterNonNull(),
    take(1),
  );

function moveTo(heading: HTMLElement): void {
  if (heading.localName === 'ion-title') {
    heading.role = 'heading';
    heading.ariaLevel = '1';
  }
  heading.tabIndex = -1;
  heading.focus({ preventScroll: true });
}

/** What the window is called, for as long as the screen is there. */
function nameWindow(heading: HTMLElement): void {
  // As it is shown: a line break parts words, too.
  document.title = heading.innerText.trim().replace(/\s+/g, ' ').replace(/,$/, '');
}
