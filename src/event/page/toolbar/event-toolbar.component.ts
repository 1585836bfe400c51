/*
 * Lays a toolbar over the page with a back button, a title and, on the right, the favourite
 * button. The latter needs two things: a sales channel with a wishlist and an event that has
 * arrived. Until then the way back works already.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { EventItem } from '../../../store/model/event';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { FavouriteButtonComponent } from '../../favourite/favourite-button.component';

/** Over the picture that a page begins with: the way back, a name, and the heart of an event. */
@Component({
  selector: 'nv-event-toolbar',
  template: `
    <ion-toolbar>
      <ion-buttons slot="start">
        <nv-back-button class="nv-disc" fill="solid" color="light" />
      </ion-buttons>
      <ion-title
        ><span>{{ name() }}</span></ion-title
      >
      @if (wishlist && event(); as event) {
        <ion-buttons slot="end">
          <nv-favourite-button class="nv-disc" [eventItem]="event" />
        </ion-buttons>
      }
    </ion-toolbar>
  `,
  styleUrl: './event-toolbar.component.scss',
  imports: [BackButtonComponent, FavouriteButtonComponent, IonButtons, IonTitle, IonToolbar],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventToolbarComponent {
  /**
   * May be missing while the event is loading; the title is then rendered empty.
   */
  readonly name = input<string>();
  readonly event = input<EventItem>();
  /**
   * Read once when the toolbar is created, so it does not follow a later change of the
   * configuration.
   */
  protected readonly wishlist = inject(SALESCHANNEL_CONFIG)().APP_CONFIG.wishlist;
}
