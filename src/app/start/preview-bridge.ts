import { WritableSignal } from '@angular/core';
import { AppConfig, SalesChannelConfig } from '../../store/model/config';

interface ConfigUpdate {
  name?: string;
  values?: { AppName: string; APP_CONFIG?: Partial<AppConfig> };
}

/**
 * A preview stands in a frame of the editing tool: it says how the edition is set up, and takes over
 * what the editor changes. Nobody else is heard.
 */
export function initSimulatorBridge(config: WritableSignal<SalesChannelConfig>): void {
  const { PREVIEW_ORIGIN } = config();
  if (!PREVIEW_ORIGIN) return;
  const style = document.createElement('link');
  style.id = 'simulator-overrides';
  style.rel = 'stylesheet';
  style.href = 'assets/preview.css';
  document.head.append(style);
  window.parent.postMessage({ name: 'configInit', values: config() }, PREVIEW_ORIGIN);
  window.addEventListener('message', ({ origin, data }: MessageEvent<ConfigUpdate | null>) => {
    if (origin !== PREVIEW_ORIGIN || data?.name !== 'configUpdate' || !data.values) return;
    const { AppName, APP_CONFIG } = data.values;
    config.update((current) => ({
      ...current,
      AppName,
      APP_CONFIG: { ...current.APP_CONFIG, ...APP_CONFIG },
    }));
  });
}
