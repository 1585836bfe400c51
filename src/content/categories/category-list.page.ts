/*
 * Draws one query item and what it lists; the class merely hands its template the store, its own
 * element, the configuration and two constants. Loading, failure and refreshing are the work of
 * CategoryListStore, which is provided on this component rather than for the whole app. Two pages
 * therefore never share the state of a request.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonRefresher } from '@ionic/angular/ion-refresher';
import { IonRefresherContent } from '@ionic/angular/ion-refresher-content';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { CategoryGridSizePipe } from '../../store/format/category-grid-size.pipe';
import { SafeHtmlPipe } from '../../store/format/safe-html.pipe';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { ContentItemTypes } from '../../store/model/content.enums';
import { BackButtonComponent } from '../../ui/back-button/back-button.component';
import { BackgroundDirective } from '../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../ui/directives/dynamic-header.directive';
import { EmptyListNoteComponent } from '../../ui/empty-list-note/empty-list-note.component';
import { FailedNoteComponent } from '../../ui/failed-note/failed-note.component';
import { SessionWaitComponent } from '../../ui/session-wait/session-wait.component';
import { ContentItemComponent } from '../item/content-item.component';
import { CategoryListStore } from './category-list.store';

/** Everything that a group of query items holds, as a grid of cards. */
@Component({
  selector: 'nv-page-category-list',
  templateUrl: './category-list.page.html',
  styleUrl: './category-list.page.scss',
  providers: [CategoryListStore],
  imports: [
    BackButtonComponent,
    BackgroundDirective,
    CategoryGridSizePipe,
    ContentItemComponent,
    DynamicHeaderDirective,
    EmptyListNoteComponent,
    FailedNoteComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonRefresher,
    IonRefresherContent,
    IonTitle,
    IonToolbar,
    SafeHtmlPipe,
    SessionWaitComponent,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CategoryListPage {
  /**
   * Created along with the page, so it reads the route of this page, and its subscriptions end
   * when the page is destroyed.
   */
  protected readonly store = inject(CategoryListStore);
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
  /**
   * This is a signal: the template has to call it, and a changed configuration then redraws the
   * page despite OnPush.
   */
  protected readonly config = inject(SALESCHANNEL_CONFIG);
  /**
   * Templates see the members of their class but not its imports, so the enum value needs a field.
   */
  protected readonly type = ContentItemTypes.QueryItem;
  /**
   * Six distinct numbers that stand for no item.
   */
  protected readonly placeholders = [1, 2, 3, 4, 5, 6];
}
