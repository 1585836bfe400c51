/*
 * Hands an address to the navigation plugin, together with translated texts for its app chooser.
 * `openMap` keeps a loading overlay up until the plugin has answered, and does nothing but log in
 * a browser.
 */
import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { LoadingProvider } from '../../core/overlay/loading.provider';
import { NAVIGATOR_PLUGIN, NavigatorOptions } from '../plugins/navigator.plugin';
import { isNativePlatform } from '../plugins/runtime';

/** Shows the way to an address, in a navigation app of the visitor's choice. */
@Injectable({ providedIn: 'root' })
export class MapNavigatorService {
  private readonly navigator = inject(NAVIGATOR_PLUGIN);
  private readonly loading = inject(LoadingProvider);
  private readonly translate = inject(TranslateService);
  /** A browser has no such apps: there an address is no button. */
  readonly canNavigate = isNativePlatform();

  async openMap(destination: string): Promise<void> {
    if (!this.canNavigate) return console.info('Only a phone has navigation apps');
    await this.loading.present();
    try {
      await this.navigator.navigate(destination, this.getNavigatorOptions());
      console.info('The navigation app has opened');
    } catch (error) {
      // A failure of the plugin ends here: the caller's promise still resolves and can't tell it
      // from success.
      console.warn('No navigation app has opened', error);
    } finally {
      // In `finally`, because the overlay would otherwise stay over the screen after a failure.
      await this.loading.dismiss();
    }
  }

  getNavigatorOptions(): NavigatorOptions {
    // `instant` gives the text of the current language, or the key itself if there is none. The
    // options are therefore built anew for each call of `openMap`.
    const text = (key: string): string => this.translate.instant(key);
    return {
      appSelection: {
        dialogHeaderText: text('map.appselection.header'),
        cancelButtonText: text('map.appselection.cancel'),
        rememberChoice: {
          prompt: {
            headerText: text('map.rememberchoice.header'),
            bodyText: text('map.rememberchoice.body'),
            yesButtonText: text('map.rememberchoice.yes'),
            noButtonText: text('map.rememberchoice.no'),
          },
        },
      },
    };
  }
}
