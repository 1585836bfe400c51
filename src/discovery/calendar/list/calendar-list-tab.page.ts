import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '@ngx-translate/core';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { TabTitleComponent } from '../../../ui/tabbar-header/tab-title.component';
import { TabbarHeaderComponent } from '../../../ui/tabbar-header/tabbar-header.component';
import CalendarListPage from './calendar-list.page';

/** The calendar list as a tab, for editions that want it there. */
@Component({
  selector: 'nv-calendar-list-tab',
  template: `
    <ion-header
      nvDynamicHeader
      scrollContainer="#calendarListTabContent"
      [scope]="element"
      threshold="40"
      hideCompleteHeader
    >
      <nv-tabbar-header [title]="'menu.calendar' | translate" />
    </ion-header>
    <ion-content id="calendarListTabContent" fullscreen nvBackground>
      <nv-tab-title [title]="'menu.calendar' | translate" />
      <nv-calendar-list-page [showHeader]="false" embedded />
    </ion-content>
  `,
  styleUrl: '../calendar.page.scss',
  imports: [
    BackgroundDirective,
    CalendarListPage,
    DynamicHeaderDirective,
    IonContent,
    IonHeader,
    TabTitleComponent,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CalendarListTabPage {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
}
