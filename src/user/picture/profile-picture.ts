/*
 * Leads from a tap to a new profile picture or to its removal. Somebody who has a picture is asked
 * first; without one the photo picker opens directly. A picked photo goes to a cropping sheet,
 * which sends the upload itself, while a removal is dispatched here. Failures of the picker, of
 * loading the modal or of opening the sheet end in one catch and are reported without a message on
 * the screen.
 */
import { inject, Injectable } from '@angular/core';
import { Store } from '@ngrx/store';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { Overlays } from '../../core/overlay/overlays';
import { ROLLBAR } from '../../device/plugins/error-reporter.plugin';
import { PHOTO_PICKER_PLUGIN } from '../../device/plugins/photo-picker.plugin';
import { ProfileActions } from '../../store/actions/profile.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { User } from '../../store/model/user';
import { PictureChoice, ProfilePicturePopoverComponent } from './profile-picture-popover.component';

/** The way to another picture beside one's name, or to none. */
@Injectable({ providedIn: 'root' })
export class ProfilePicture {
  private readonly store = inject(Store);
  private readonly overlays = inject(Overlays);
  private readonly loadingProvider = inject(LoadingProvider);
  private readonly photoPicker = inject(PHOTO_PICKER_PLUGIN);
  private readonly rollbar = inject(ROLLBAR);
  private readonly saleschannelConfig = inject(SALESCHANNEL_CONFIG);
  /**
   * True while the popover is open; further taps are ignored until it has closed.
   */
  private isAsking = false;

  async edit(event: Event, { profilePicture }: User): Promise<void> {
    if (this.isAsking) return;
    // A popover closed without a choice gives undefined, and then neither branch runs.
    const choice = profilePicture ? await this.ask(event) : { edit: true };
    if (choice?.edit) await this.uploadFile();
    if (choice?.remove) this.store.dispatch(ProfileActions.deleteProfilePicture());
  }

  private async ask(event: Event): Promise<PictureChoice | undefined> {
    // Set before the first await, so a second tap in the same moment already finds it. The finally
    // below resets it even if the popover fails to open; otherwise later taps would be ignored for
    // good.
    this.isAsking = true;
    const { data } = await this.overlays
      .openPopover<PictureChoice>({
        component: ProfilePicturePopoverComponent,
        event,
        cssClass: 'profile-picture-popover',
        mode: this.saleschannelConfig().APP_CONFIG.mode?.popoverMode,
      })
      .finally(() => (this.isAsking = false));
    return data;
  }

  /** Whoever takes no photo needs no message. */
  private async uploadFile(): Promise<void> {
    try {
      const imageUrl = await this.photoPicker.pick();
      // No URL means that no photo was taken, which ends the matter quietly.
      if (imageUrl) await this.crop(imageUrl);
    } catch (error) {
      this.rollbar.debug('No photo for the profile.', error);
    }
  }

  private async crop(imageUrl: string): Promise<void> {
    const component = await this.load();
    await this.overlays.openSheet({ component, componentProps: { imageUrl } });
    // The sheet shows the photo from this URL, so it is released only after openSheet has
    // resolved.
    URL.revokeObjectURL(imageUrl);
  }

  /**
   * The dynamic import fetches the modal and its cropper when they are first needed. The indicator
   * is not awaited, so loading starts at once, and the finally removes it after a failed import
   * too.
   */
  private async load() {
    void this.loadingProvider.present();
    try {
      const { ProfilePictureModalComponent } = await import('./profile-picture-modal.component');
      return ProfilePictureModalComponent;
    } finally {
      await this.loadingProvider.dismiss();
    }
  }
}
