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
  isAvailable(): Promise<boolean>;
  share(story: Story): Promise<void>;
}

export class SocialSharingWeb implements StoriesPlugin {
  isAvailable(): Promise<boolean> {
    return Promise.resolve(false);
  }

  share(): Promise<void> {
    return Promise.reject(new Error('Method not implemented.'));
  }
}

/** No package does this: the native shell has to bring it along. */
const PLUGIN = 'SocialSharing';

class NativeStories implements StoriesPlugin {
  async isAvailable(): Promise<boolean> {
    const { Capacitor } = await import('@capacitor/core');
    return Capacitor.isPluginAvailable(PLUGIN);
  }

  async share(story: Story): Promise<void> {
    const { registerPlugin } = await import('@capacitor/core');
    await registerPlugin<StoriesPlugin>(PLUGIN).share(story);
  }
}

export const STORIES_PLUGIN = new InjectionToken<StoriesPlugin>('STORIES_PLUGIN', {
  providedIn: 'root',
  factory: () => (isNativePlatform() ? new NativeStories() : new SocialSharingWeb()),
});
