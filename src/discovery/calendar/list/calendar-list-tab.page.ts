import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { BackgroundDirective } from '../../../ui/directives/background.directive';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { HeaderButtons } from '../../../ui/tabbar-header/header-buttons';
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
      <div class="title">
        <h1>{{ 'menu.calendar' | translate }}</h1>
        @if (showSearch()) {
          <ion-button
            fill="clear"
            color="dark"
            [attr.aria-label]="'button.search' | translate"
            (click)="openSearch()"
          >
            <ion-icon slot="icon-only" name="search" aria-hidden="true" />
          </ion-button>
        }
      </div>
      <nv-calendar-list-page [showHeader]="false" embedded />
    </ion-content>
  `,
  styleUrl: '../calendar.page.scss',
  imports: [
    BackgroundDirective,
    CalendarListPage,
    DynamicHeaderDirective,
    IonButton,
    IonContent,
    IonHeader,
    IonIcon,
    TabbarHeaderComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class CalendarListTabPage extends HeaderButtons {
  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef);
}
