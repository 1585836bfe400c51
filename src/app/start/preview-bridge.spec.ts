import { signal } from '@angular/core';
import { SalesChannelConfig } from '../../store/model/config';
import { initSimulatorBridge } from './preview-bridge';

const ORIGIN = 'https://editor.test';

it('listens to the editing tool alone, and changes only the sections it names', () => {
  vi.spyOn(document.head, 'append').mockReturnValue();
  const sent = vi.spyOn(window.parent, 'postMessage').mockReturnValue();
  const APP_CONFIG = { wishlist: true, tabs: { home: {} } };
  const start = { AppName: 'A', PREVIEW_ORIGIN: ORIGIN, APP_CONFIG } as unknown;
  const config = signal(start as SalesChannelConfig);
  initSimulatorBridge(config);
  expect(sent).toHaveBeenCalledWith({ name: 'configInit', values: start }, ORIGIN);

  const values = { AppName: 'B', APP_CONFIG: { tabs: { hosts: {} } } };
  const send = (origin: string) =>
    window.dispatchEvent(
      new MessageEvent('message', { origin, data: { name: 'configUpdate', values } }),
    );
  send('https://editor.test.elsewhere.test');
  expect(config()).toBe(start);
  send(ORIGIN);
  expect(config()).toMatchObject({
    AppName: 'B',
    APP_CONFIG: { wishlist: true, tabs: { hosts: {} } },
  });
  expect(config().APP_CONFIG.tabs).not.toHaveProperty('home');
});
