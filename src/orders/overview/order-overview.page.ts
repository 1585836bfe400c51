/*
 * Shows current and past orders in two tabs on a page of their own. The state of the navigation
 * decides which tab is open first, and changeTab passes each later switch on to the store.
 * Entering the page asks for the current orders once the session is initialized. The order of the
 * two tabs is fixed, and both the first tab and changeTab rely on it.
 */
import { Location } from '@angular/common';
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonLabel } from '@ionic/angular/ion-label';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { LoginButtonComponent } from '../../session/login/login-button/login-button.component';
import { OrdersActions } from '../../store/actions/orders.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { SuperTabButtonComponent } from '../../ui/super-tabs/super-tab-button.component';
import { SuperTabComponent } from '../../ui/super-tabs/super-tab.component';
import { SuperTabsContainerComponent } from '../../ui/super-tabs/super-tabs-container.component';
import { SuperTabsToolbarComponent } from '../../ui/super-tabs/super-tabs-toolbar.component';
import { SuperTabsComponent, TabChange } from '../../ui/super-tabs/super-tabs.component';
import { SuperTabsService } from '../../ui/super-tabs/super-tabs.service';
import { TicketAccess } from '../data/ticket-access';
import { OrdersTabComponent } from './orders-tab.component';

/** All tickets of the visitor: what is coming, and what was. */
@Component({
  selector: 'nv-order-overview',
  templateUrl: './order-overview.page.html',
  styleUrl: './order-overview.page.scss',
  providers: [SuperTabsService],
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    IonButtons,
    IonContent,
    IonHeader,
    IonLabel,
    IonTitle,
    IonToolbar,
    LoginButtonComponent,
    OrdersTabComponent,
    SuperTabButtonComponent,
    SuperTabComponent,
    SuperTabsComponent,
    SuperTabsContainerComponent,
    SuperTabsToolbarComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class OrderOverviewPage {
  private readonly store = inject<Store<RootState>>(Store);
  /**
   * Read once, while the page is created, so a later navigation that reuses this instance does not
   * change it. It can be null when the address was opened without any state.
   */
  private readonly state = inject(Location).getState() as { archive?: boolean } | null;
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /** The first screen of a tab has no way back. */
  protected readonly rootPage = !!inject(ActivatedRoute).snapshot.data['rootPage'];
  /**
   * Opens the archive just for the exact value true. No state, a missing property or the text
   * "true" all give 0, the current orders.
   */
  protected readonly initialTab = this.state?.archive === true ? 1 : 0;
  protected readonly areTicketsOpen = inject(TicketAccess).isOpen;
  /**
   * The archive must stay at index 1: initialTab and changeTab use that number and do not look at
   * the archive flag here.
   */
  protected readonly tabs = [
    { id: 'tickets', label: 'order-overview.current', archive: false },
    { id: 'archive', label: 'order-overview.archive', archive: true },
  ];
  /**
   * The configuration signal is read a single time, so a change after the page was created does
   * not reach the buttons. A missing setting becomes an empty object.
   */
  protected readonly config = {
    tabsButtonConfig:
      inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.orderOverview.tabsButtonConfig ?? {},
  };

  /**
   * Called by Ionic on every completed entry, also when the page was kept in the stack and is
   * shown again; a constructor would run for the first one alone. The check keeps a request from
   * being sent before it is settled who the visitor is.
   */
  ionViewDidEnter(): void {
    if (readNow(this.store, AuthSelectors.selectInitialized))
      this.store.dispatch(OrdersActions.fetchCurrentThrottled());
  }

  /**
   * Index 0 reports false and index 1 reports true.
   */
  protected changeTab({ index }: TabChange): void {
    this.store.dispatch(OrdersActions.tabChanged({ isArchived: index === 1 }));
  }
}
