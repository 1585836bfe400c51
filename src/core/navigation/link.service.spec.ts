import { TestBed } from '@angular/core/testing';
import { BROWSER_PLUGIN } from '../../device/plugins/browser.plugin';
import { LinkService } from './link.service';

describe('an address from outside', () => {
  const own = window.location.origin;

  it.each([
    ['https://theatre.test/terms?id=7', 'browser'],
    [`${own}/www/terms.html`, 'browser'],
    ['mailto:help@theatre.test?subject=Ticket', 'system'],
    ['tel:+43123456', 'system'],
    ['http://theatre.test', 'nowhere'],
    [`${own}1/`, 'nowhere'],
    ['javascript:alert(1)', 'nowhere'],
    ['data:text/html,<script>alert(1)</script>', 'nowhere'],
    ['intent://scan/#Intent;end', 'nowhere'],
    [`blob:${own}/7`, 'nowhere'],
    ['theatre.test', 'nowhere'],
    [undefined, 'nowhere'],
  ])('%s opens in: %s', async (address, place) => {
    const browser = { open: vi.fn() };
    const system = vi.spyOn(window, 'open').mockReturnValue(null);
    TestBed.configureTestingModule({ providers: [{ provide: BROWSER_PLUGIN, useValue: browser }] });
    await TestBed.inject(LinkService).open(address);
    expect(browser.open.mock.calls).toEqual(place === 'browser' ? [[address]] : []);
    expect(system.mock.calls).toEqual(place === 'system' ? [[address, '_self']] : []);
    system.mockRestore();
  });
});
