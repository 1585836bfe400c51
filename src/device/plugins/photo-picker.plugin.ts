import { InjectionToken } from '@angular/core';
import { chooseFile } from './choose-file';
import { isNativePlatform } from './runtime';

/** The photos that the visitor has. */
export interface PhotoPickerPlugin {
  /** The address of one of them for this run of the app; undefined when none was chosen. */
  pick(): Promise<string | undefined>;
}

export class BrowserPhotoPicker implements PhotoPickerPlugin {
  async pick(): Promise<string | undefined> {
    const file = await chooseFile('image/*');
    return file && URL.createObjectURL(file);
  }
}

class NativePhotoPicker implements PhotoPickerPlugin {
  async pick(): Promise<string | undefined> {
    const { Camera } = await import('@capacitor/camera');
    const { photos } = await Camera.pickImages({
      quality: 60,
      presentationStyle: 'popover',
      limit: 1,
    });
    return photos[0]?.webPath;
  }
}

export const PHOTO_PICKER_PLUGIN = new InjectionToken<PhotoPickerPlugin>('PHOTO_PICKER_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativePhotoPicker() : new BrowserPhotoPicker()),
});
