import { ErrorHandler } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { Overlays } from '../overlay/overlays';
import { LinkService } from './link.service';

describe('an address from outside', () => {
  const own = window.location.origin;

  it.each([
    ['https://theatre.test/terms?id=7', 'browser'],
    [`${own}/www/terms.html`, 'browser'],
    ['http://theatre.test/', 'browser', 'https://theatre.test/'],
    ['mailto:help@theatre.test?subject=Ticket', 'system'],
    ['tel:+43123456', 'system'],
    ['javascript:alert(1)', 'notice'],
    ['data:text/html,<script>alert(1)</script>', 'notice'],
    ['intent://scan/#Intent;end', 'notice'],
    [`blob:${own}/7`, 'notice'],
    ['theatre.test', 'notice'],
    [undefined, 'nothing'],
  ])('%s opens the %s', async (address, place, opened = address) => {
    const browser = { open: vi.fn() };
    const tell = vi.fn();
    const system = vi.spyOn(window, 'open').mockReturnValue(null);
    TestBed.configureTestingModule({
      providers: [
        { provide: BROWSER_PLUGIN, useValue: browser },
        { provide: Overlays, useValue: { tell } },
      ],
    });
    await TestBed.inject(LinkService).open(address);
    expect(browser.open.mock.calls).toEqual(place === 'browser' ? [[opened]] : []);
    expect(system.mock.calls).toEqual(place === 'system' ? [[opened, '_self']] : []);
    expect(tell).toHaveBeenCalledTimes(place === 'notice' ? 1 : 0);
    system.mockRestore();
  });

  it('tells when the device has nothing that opens it', async () => {
    const tell = vi.fn();
    TestBed.configureTestingModule({
      providers: [
        { provide: BROWSER_PLUGIN, useValue: { open: () => Promise.reject(new Error('none')) } },
        { provide: Overlays, useValue: { tell } },
        { provide: ErrorHandler, useValue: { handleError: () => undefined } },
      ],
    });
    await TestBed.inject(LinkService).open('https://theatre.test/');
    expect(tell).toHaveBeenCalledOnce();
  });
});
