import { DOCUMENT, inject, Injectable } from '@angular/core';
import { CanMatchFn, Router } from '@angular/router';
import { BehaviorSubject, filter, map, merge, Observable, take, timer } from 'rxjs';
import { navigationEnd } from '../navigation/navigation-end';
import { Overlays } from '../overlay/overlays';
import { holdPage, isPage, keepsPage } from './hold-page';

const VISITS = ['ionViewWillLeave', 'ionViewWillEnter', 'ionViewDidEnter', 'ionViewDidLeave'];
/** A finger may rest, but nobody waits for ever for a swipe whose end was not heard. */
const PATIENCE = 30_000;

/**
 * On an iPhone a finger may pull the page back, and think better of it; a slanted scroll near the edge
 * is enough. The kit tells the pages that they come and go as soon as the finger sets out. Here they
 * hear of it once the address has changed, as on every other way back, and of a swipe that was taken
 * back they hear nothing.
 */
@Injectable({ providedIn: 'root' })
export class SwipeBack {
  private readonly router = inject(Router);
  private readonly overlays = inject(Overlays);
  /** What the pages are still to hear. Undefined unless one is being pulled. */
  private readonly held = new BehaviorSubject<Event[] | undefined>(undefined);
  readonly isOver$: Observable<boolean> = merge(
    this.held.pipe(filter((visits) => !visits)),
    timer(PATIENCE),
  ).pipe(
    take(1),
    map(() => true),
  );

  constructor() {
    // Before everybody else, who listens at the document or at the page. Not all of them bubble.
    const window = inject(DOCUMENT).defaultView;
    const hear = (name: string, listener: (event: Event) => void) =>
      window?.addEventListener(name, listener, { capture: true });
    let isSwipe = false;
    hear('ionGestureCaptured', (event) => {
      isSwipe =
        (event as CustomEvent<{ gestureName: string }>).detail.gestureName === 'goback-swipe';
    });
    hear('ionNavWillChange', () => {
      this.held.next(isSwipe ? [] : undefined);
      isSwipe = false;
    });
    hear('ionNavDidChange', () => void this.end());
    hear('touchstart', (touchStart) => {
      // The next page would come while this one is pulled away, and neither would be seen.
      const isLeaving = !!this.router.currentNavigation();
      if (isLeaving || keepsPage(touchStart)) holdPage(touchStart);
    });
    VISITS.forEach((name) => hear(name, (event) => this.hold(event)));
  }

  private hold(event: Event): void {
    if (!this.held.value || !isPage(event.target)) return;
    event.stopImmediatePropagation();
    this.held.value.push(event);
  }

  private async end(): Promise<void> {
    const visits = this.held.value ?? [];
    this.held.next(undefined);
    if (!visits.some(({ type }) => type === 'ionViewDidEnter')) return;
    // The sheet that was on its way belongs to the page that has gone.
    this.overlays.clear();
    await navigationEnd(this.router);
    visits.forEach((event) => event.target?.dispatchEvent(event));
  }
}

/** The kit can't open a page while a finger pulls at another. Whoever goes back then goes nowhere else. */
export const afterSwipe: CanMatchFn = () => inject(SwipeBack).isOver$;
