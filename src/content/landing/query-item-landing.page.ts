/*
 * Reads an item by the id in its input and, once a vertical pan begins, sends the visitor on to
 * that item's appRoute. Each entry of the page builds a fresh gesture in swipe, whose start calls
 * navigate. The gesture is torn down before the navigation, before the next entry builds another,
 * and with the page itself, so the field holds one at most.
 */
import {
  ChangeDetectionStrategy,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  numberAttribute,
  viewChild,
} from '@angular/core';
import type { Gesture } from '@ionic/angular';
import { GestureController } from '@ionic/angular/gesture-controller';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { chevronDown } from 'ionicons/icons';
import { slideUpPageTransition } from '../../core/pages/slide-up-page-transition';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { injectShownItem } from '../item/shown-item';

/** One large picture, where a link arrives. A swipe leads on to what it is about. */
@Component({
  selector: 'nv-page-query-item-landing-page',
  templateUrl: './query-item-landing.page.html',
  styleUrl: './query-item-landing.page.scss',
  imports: [
    BackButtonComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonIcon,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class QueryItemLandingPage {
  /**
   * Route text becomes a number, '12' to 12, while text that isn't numeric gives NaN, the same as
   * an input nobody has set.
   */
  readonly queryItemId = input(NaN, { transform: numberAttribute });
  private readonly container = viewChild.required<ElementRef<HTMLElement>>('container');
  private readonly gestures = inject(GestureController);
  private readonly navigation = inject(NavController);
  private readonly store = inject<Store<RootState>>(Store);
  protected readonly shown = injectShownItem(this.queryItemId);
  private swipe?: Gesture;

  constructor() {
    addIcons({ chevronDown });
    inject(DestroyRef).onDestroy(() => this.swipe?.destroy());
  }

  /** The page stays below the one that it led to, and may be come back to. */
  ionViewDidEnter(): void {
    // A page left some other way than through navigate still has its old gesture, and two on the
    // same element would both answer a swipe.
    this.swipe?.destroy();
    this.swipe = this.gestures.create({
      el: this.container().nativeElement,
      gestureName: 'scroll',
      direction: 'y',
      threshold: 50,
      onStart: () => void this.navigate(),
    });
    // Ionic creates gestures switched off, so without this call no pan is noticed.
    this.swipe.enable();
  }

  protected async navigate(): Promise<void> {
    const appRoute = this.shown.item()?.appRoute;
    // Returning before the gesture is destroyed lets the visitor swipe again once the item has a
    // route.
    if (!appRoute) return;
    this.swipe?.destroy();
    this.swipe = undefined;
    const isLoggedIn = readNow(this.store, AuthSelectors.authenticated);
    // Exactly one slash leads the address: both 'app/x' and '//app/x' become '/app/x'.
    await this.navigation.navigateForward(`/${appRoute.replace(/^\/+/, '')}`, {
      animation: isLoggedIn ? slideUpPageTransition : undefined,
    });
  }
}
