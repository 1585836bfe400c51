import type { Animation } from '@ionic/angular';
import { AnimationController } from '@ionic/angular/animation-controller';

interface PageChange {
  direction?: 'forward' | 'back';
  enteringEl: HTMLElement;
  leavingEl: HTMLElement;
}

const PAGE = ':scope > .ion-page, :scope > ion-nav, :scope > ion-tabs';
const pageOf = (element: HTMLElement): Element =>
  element.classList.contains('ion-page') ? element : (element.querySelector(PAGE) ?? element);

/** The new page slides up over the old one, and down again on the way back. */
export function slideUpPageTransition(
  _baseElement: HTMLElement,
  { direction, enteringEl, leavingEl }: PageChange,
): Animation {
  const animations = new AnimationController();
  const leaving = animations.create().addElement(pageOf(leavingEl));
  const entering = animations
    .create()
    .addElement(pageOf(enteringEl))
    .duration(350)
    .easing('ease-in')
    .fill('both')
    .beforeRemoveClass('ion-page-invisible')
    // It takes its time and easing from the entering page.
    .addAnimation(leaving);
  if (direction === 'back') {
    leaving.fromTo('transform', 'translateY(0%)', 'translateY(100%)');
    return entering.fromTo('opacity', 0, 1);
  }
  leaving.fromTo('opacity', 1, 0);
  return entering.fromTo('transform', 'translateY(100%)', 'translateY(0%)');
}
