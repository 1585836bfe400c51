/*
 * Shows the state of HostListStore and sends a chosen venue on to its own page. What to list,
 * loading, failure and retry all rest with the store; the page adds layout values and the
 * navigation.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { ActivatedRoute, Router } from '@angular/router';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { TranslatePipe } from '@ngx-translate/core';
import { InAppComponentLoaderComponent } from '../../../content/curated/in-app-component-loader.component';
import { RouterService } from '../../../core/navigation/router.service';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { HostItem } from '../../../store/model/host';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyListNoteComponent } from '../../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../../ui/session-wait/session-wait.component';
import { TabTitleComponent } from '../../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../../ui/tabbar-header/tabbar-header.component';
import { HostItemLargeComponent } from '../card/host-item-large.component';
import { HostListStore } from './host-list.store';

/** The houses of the region: a tab, or what a heading on another page leads to. */
@Component({
  selector: 'nv-page-host-list',
  templateUrl: './host-list.page.html',
  styleUrl: './host-list.page.scss',
  providers: [HostListStore],
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    DynamicHeaderDirective,
    EmptyListNoteComponent,
    FailedNoteComponent,
    HostItemLargeComponent,
    InAppComponentLoaderComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class HostListPage {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly routerService = inject(RouterService);
  /**
   * Provided by the component, so each page gets a store of its own. The store reads the address
   * and the navigation state once when it is made, and a shared one would keep those of the first
   * page.
   */
  protected readonly list = inject(HostListStore);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * Read once when the page is made. Only a missing gap becomes 0; the steps before it have to be
   * in the configuration, or creating the page throws.
   */
  protected readonly gap =
    inject(SALESCHANNEL_CONFIG)().APP_CONFIG.pages.dynamicContentPage.styles.gap ?? 0;
  /**
   * Ten distinct numbers, 0 to 9, for a template to loop over.
   */
  protected readonly placeholders = Array.from({ length: 10 }, (_, index) => index);

  /**
   * The id is a command of its own, so the router encodes it as one segment; the prefix belongs to
   * the segment before. state travels in the history entry and not in the address, so it is
   * missing when the address is opened directly. Nobody waits for the promise of navigate.
   */
  protected showHostPage({ id }: HostItem): void {
    void this.router.navigate([`${this.routerService.getPrefix()}host`, id], {
      relativeTo: this.route,
      state: { route: 'events' },
    });
  }
}
