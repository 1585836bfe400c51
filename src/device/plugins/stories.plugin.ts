import { InjectionToken } from '@angular/core';
import { isNativePlatform } from './runtime';

export interface Story {
  target: string;
  facebookAppId: string;
  /** Addresses of pictures on the device. */
  stickerAsset?: string;
  backgroundAsset?: string;
}

/** Opens a story of a social network with pictures of ours. */
export interface StoriesPlugin {
  share(story: Story): Promise<void>;
}

export class SocialSharingWeb implements StoriesPlugin {
  share(): Promise<void> {
    return Promise.reject(new Error('Method not implemented.'));
  }
}

/** No package does this: the native shell has to bring "SocialSharing" along. */
class NativeStories implements StoriesPlugin {
  async share(story: Story): Promise<void> {
    const { registerPlugin } = await import('@capacitor/core');
    await registerPlugin<StoriesPlugin>('SocialSharing').share(story);
  }
}

export const STORIES_PLUGIN = new InjectionToken<StoriesPlugin>('STORIES_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeStories() : new SocialSharingWeb()),
});
