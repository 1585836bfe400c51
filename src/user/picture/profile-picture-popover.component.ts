/*
 * Offers to edit or to remove a picture and closes its popover with the answer as data. It changes
 * nothing itself; whoever opened the popover acts on the choice.
 */
import { ChangeDetectionStrategy, Component, ElementRef, inject } from '@angular/core';
import { IonItem } from '@ionic/angular/ion-item';
import { IonList } from '@ionic/angular/ion-list';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { closeCircleOutline, createOutline } from 'ionicons/icons';

/**
 * The popover sets one of the two. Closing it without a tap on an item yields no choice at all,
 * which callers must expect.
 */
export interface PictureChoice {
  edit?: boolean;
  remove?: boolean;
}

/** Another picture, or none? */
@Component({
  selector: 'nv-profile-picture-popover',
  template: `
    <ion-list lines="none">
      <ion-item
        button
        [detail]="true"
        detailIcon="create-outline"
        (click)="dismiss({ edit: true })"
      >
        {{ 'button.edit' | translate }}
      </ion-item>
      <ion-item
        button
        [detail]="true"
        detailIcon="close-circle-outline"
        (click)="dismiss({ remove: true })"
      >
        {{ 'button.remove' | translate }}
      </ion-item>
    </ion-list>
  `,
  styleUrl: '../account/section.scss',
  imports: [IonItem, IonList, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePicturePopoverComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;

  constructor() {
    // The template names the icons in kebab case, such as create-outline; they have to be
    // registered before they can be drawn.
    addIcons({ closeCircleOutline, createOutline });
  }

  protected dismiss(choice: PictureChoice): void {
    // The choice travels as the data of the dismissal, where ProfilePicture.ask picks it up.
    void this.host.closest('ion-popover')?.dismiss(choice);
  }
}
