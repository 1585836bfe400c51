/*
 * Lets the visitor crop a chosen photo and hands the result to the store as an upload. The photo
 * comes in as a URL; the crop is taken from the cropper at the moment of confirming, not while it
 * is being moved. After a successful crop the action is dispatched and the modal closes without
 * waiting for the server. An unreadable photo closes it too, whereas a failed crop leaves it open.
 */
import {
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  viewChild,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonIcon } from '@ionic/angular/ion-icon';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { addIcons } from 'ionicons';
import { checkmark, close } from 'ionicons/icons';
import { ImageCropperComponent } from 'ngx-image-cropper';
import { Overlays } from '../../core/overlay/overlays';
import { ProfileActions } from '../../store/actions/profile.actions';
import { CloseButtonComponent } from '../../ui/close-button/close-button.component';

/** What friends see of a photo: a circle of it. */
@Component({
  selector: 'nv-profile-picture-modal',
  templateUrl: './profile-picture-modal.component.html',
  styleUrl: './profile-picture-modal.component.scss',
  imports: [
    CloseButtonComponent,
    ImageCropperComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonIcon,
    IonTitle,
    IonToolbar,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class ProfilePictureModalComponent {
  readonly imageUrl = input.required<string>();
  /** Enough for every place it is shown at. The photo itself would be many megabytes as PNG. */
  protected readonly size = 800;
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  /**
   * Exists only once the view has been rendered, so it is read on confirming and not in the
   * constructor.
   */
  private readonly cropper = viewChild.required(ImageCropperComponent);
  /**
   * Set once a crop has been sent, so that a second tap during the closing does not upload it
   * again.
   */
  private isDone = false;

  constructor() {
    addIcons({ checkmark, close });
  }

  /** There is nothing to crop: back to where another photo can be chosen. */
  protected async loadImageFailed(): Promise<void> {
    // The modal goes first, so the message appears over the screen beneath it.
    await this.dismiss();
    this.tellOfFailure();
  }

  protected confirm(): void {
    // The sheet takes a moment to go.
    if (this.isDone) return;
    // The action carries bare base64, so the head of the data URL is cut off:
    // "data:image/png;base64,AAAA" becomes "AAAA". A crop without a result gives undefined.
    const imageData = this.cropper()
      .crop('base64')
      ?.base64?.replace(/^data:.*?;base64,/, '');
    // isDone is still false at this point, so confirming can be tried again.
    if (!imageData) {
      this.tellOfFailure();
      return;
    }
    this.isDone = true;
    this.store.dispatch(ProfileActions.updateProfilePicture({ imageData }));
    void this.dismiss();
  }

  /**
   * Resolves when the modal has been dismissed, or at once if no modal surrounds the component.
   */
  protected async dismiss(): Promise<void> {
    await this.host.closest('ion-modal')?.dismiss();
  }

  private tellOfFailure(): void {
    void this.overlays.tell({ message: 'user.profile.toast.picture.error', duration: 3000 });
  }
}
