import { InjectionToken } from '@angular/core';
import { chooseFile } from './choose-file';
import { readAsBase64 } from './read-as-base64';
import { isNativePlatform } from './runtime';

/** Takes one photo, which nothing keeps but the answer. */
export interface CameraPlugin {
  /** As Base64. Fails when the visitor takes none. */
  takePhoto(): Promise<string>;
}

/** Without a camera of its own a browser lets the visitor choose a picture. */
export class BrowserCamera implements CameraPlugin {
  async takePhoto(): Promise<string> {
    const file = await chooseFile('image/*');
    if (!file) throw new Error('No picture was chosen');
    return readAsBase64(file);
  }
}

class NativeCamera implements CameraPlugin {
  async takePhoto(): Promise<string> {
    const { Camera, CameraResultType, CameraSource } = await import('@capacitor/camera');
    const { base64String } = await Camera.getPhoto({
      allowEditing: false,
      resultType: CameraResultType.Base64,
      source: CameraSource.Camera,
      quality: 90,
      presentationStyle: 'popover',
    });
    if (!base64String) throw new Error('The camera answered without a photo');
    return base64String;
  }
}

export const CAMERA_PLUGIN = new InjectionToken<CameraPlugin>('CAMERA_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeCamera() : new BrowserCamera()),
});
