import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { watchTranslatedTexts } from './translated-texts';

@Component({
  template: `<p>Sum: {{ sum() }}</p>
    <p>
      @if (sum() > 1) {
        much
      } @else {
        little
      }
    </p>`,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class BillComponent {
  readonly sum = signal(1);
}

/** As a browser does it. */
function translate(place: Element): void {
  const texts = [...place.childNodes].filter((node) => node.nodeType === Node.TEXT_NODE);
  for (const text of texts.filter(({ nodeValue }) => nodeValue?.trim())) {
    const standIn = document.createElement('font');
    standIn.append(`[${text.nodeValue?.trim()}]`);
    text.replaceWith(standIn);
  }
}

it('shows what changes while the browser translates the page', async () => {
  watchTranslatedTexts();
  const bill = TestBed.createComponent(BillComponent);
  const host = bill.nativeElement as Element;
  document.body.append(host);
  for (const [sum, expected] of [
    [1, ['[Sum: 1]', '[little]']],
    [2, ['[Sum: 2]', '[much]']],
    [3, ['[Sum: 3]', '[much]']],
  ] as const) {
    bill.componentInstance.sum.set(sum);
    await bill.whenStable();
    await vi.waitFor(() => expect(host.textContent).toContain(`Sum: ${sum}`));
    const lines = [...host.querySelectorAll('p')];
    lines.forEach(translate);
    expect(lines.map(({ textContent }) => textContent?.trim())).toEqual(expected);
  }
});
