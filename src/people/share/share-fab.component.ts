/*
 * Shows a floating button that opens a list with one small button for each entry of SHARE_TARGETS.
 * The link is requested once the event is known, not on the click, and all entries share it. A
 * click sends the event, the target, the template type and the current link to
 * SocialSharingService.
 */
import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { IonFab } from '@ionic/angular/ion-fab';
import { IonFabButton } from '@ionic/angular/ion-fab-button';
import { IonFabList } from '@ionic/angular/ion-fab-list';
import { IonIcon } from '@ionic/angular/ion-icon';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import {
  linkOutline,
  logoFacebook,
  logoInstagram,
  logoWhatsapp,
  shareSocialOutline,
} from 'ionicons/icons';
import { ShareTarget, SocialSharingService } from '../../device/sharing/social-sharing.service';
import { EventItem } from '../../store/model/event';
import { injectEventLink } from './event-link';
import { SHARE_TARGETS } from './share-targets';

/** A button above the page that opens all ways to hand an event on. */
@Component({
  selector: 'nv-share-fab',
  template: `
    <ion-fab vertical="bottom" horizontal="end">
      <ion-fab-button color="dark" [attr.aria-label]="'performance.shareevent' | translate">
        <ion-icon name="share-social-outline" aria-hidden="true" />
      </ion-fab-button>
      <ion-fab-list side="top">
        @for (entry of targets; track entry.target) {
          <ion-fab-button
            color="light"
            [attr.aria-label]="'share.target.' + entry.target | translate"
            (click)="share(entry.target)"
          >
            @if (entry.icon.includes('/')) {
              <ion-icon [src]="entry.icon" aria-hidden="true" />
            } @else {
              <ion-icon [name]="entry.icon" aria-hidden="true" />
            }
          </ion-fab-button>
        }
      </ion-fab-list>
    </ion-fab>
  `,
  styleUrl: './share-fab.component.scss',
  // Inside a page's content it stays where it is while the page scrolls.
  host: { slot: 'fixed' },
  imports: [IonFab, IonFabButton, IonFabList, IonIcon, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ShareFABComponent {
  readonly eventItem = input.required<EventItem>();
  readonly templateType = input<string>();
  private readonly sharing = inject(SocialSharingService);
  /**
   * Takes the signal and not its value: a required input throws when it is read before it is set,
   * and this way it is first read after construction. The field must stay below eventItem, which
   * it uses.
   */
  private readonly link = injectEventLink(this.eventItem);
  /**
   * Not narrowed by the configured shareTargets, unlike in EventShareComponent.
   */
  protected readonly targets = SHARE_TARGETS;

  constructor() {
    // Covers the main button and the targets whose icon is a name. The target with a path as its
    // icon is loaded from that file and needs no entry here.
    addIcons({ linkOutline, logoFacebook, logoInstagram, logoWhatsapp, shareSocialOutline });
  }

  /**
   * The link is undefined when the click comes before the first answer, and is passed on as such.
   */
  protected share(target: ShareTarget): void {
    void this.sharing.share({
      eventItem: this.eventItem(),
      target,
      templateType: this.templateType(),
      branchUniversalObject: this.link(),
    });
  }
}
