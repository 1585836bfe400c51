import { TestBed } from '@angular/core/testing';
import { DomSanitizer } from '@angular/platform-browser';
import { SecurityContext } from '@angular/core';
import { followInnerLink } from './inner-links';
import { SafeHtmlPipe } from './safe-html.pipe';

describe('a link within a text from the server', () => {
  const draw = (html: string) => {
    const safe = TestBed.runInInjectionContext(() => new SafeHtmlPipe()).transform(html);
    const text = document.createElement('div');
    text.innerHTML = TestBed.inject(DomSanitizer).sanitize(SecurityContext.HTML, safe) ?? '';
    document.body.append(text);
    return text;
  };
  afterEach(() => document.body.replaceChildren());

  it.each([
    ['right', '<h2 id="right">Right</h2>'],
    ['right', '<p><a name="right">Right</a></p>'],
    ['für-dich', '<h2 id="für-dich">Right</h2>'],
    ['f%C3%BCr-dich', '<h2 id="für-dich">Right</h2>'],
  ])('leads from #%s to %s of the same text', (name, place) => {
    const scroll = vi.fn();
    Element.prototype.scrollIntoView = scroll;
    const [first, second] = [1, 2].map(() => draw(`<p><a href="#${name}">to</a></p>${place}`));
    expect(followInnerLink(second.querySelector('a')!)).toBe(true);
    expect(scroll.mock.contexts).toEqual([document.activeElement]);
    expect(document.activeElement?.textContent).toBe('Right');
    expect(second.contains(document.activeElement)).toBe(true);
    // The app finds its own parts by their ids.
    expect(first.querySelector('[id], [name]')).toBeNull();
  });

  it.each(['#nowhere', '#', '#"]'])('is none when it leads to %s', (href) => {
    const link = draw(`<a href='${href}'>to</a><b id="right">Right</b>`).querySelector('a')!;
    expect(link.hasAttribute('href')).toBe(false);
    expect(followInnerLink(link)).toBe(false);
  });
});
