/*
 * Records the calls to animate and compares the delays of cards that arrive together, first as a
 * full list and then as two newcomers.
 */
import { ChangeDetectionStrategy, Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { AppearDirective } from './appear.directive';

@Component({
  template: `
    @for (card of cards(); track card) {
      <i nvAppear></i>
    }
  `,
  imports: [AppearDirective],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class ListComponent {
  readonly cards = signal(Array.from({ length: 20 }, (_, index) => index));
}

it('lets no card wait for those that are there, or for a screen full of others', async () => {
  // The directive looks for animate in its constructor, so the stub has to stand before the first
  // card is made.
  const animate = vi.fn<Element['animate']>();
  Object.assign(Element.prototype, { animate });
  const fixture = TestBed.createComponent(ListComponent);
  await fixture.whenStable();
  const delays = () => animate.mock.calls.map(([, options]) => Object(options).delay);
  expect(delays().slice(0, 3)).toEqual([0, 100, 200]);
  expect(Math.max(...delays())).toBeLessThanOrEqual(1000);

  animate.mockClear();
  // Cards are tracked by value, so twenty elements stay and two are made, with delays that begin
  // at 0 again.
  fixture.componentInstance.cards.update((cards) => [-1, ...cards, 20]);
  await fixture.whenStable();
  expect(delays().sort()).toEqual([0, 100]);
  Reflect.deleteProperty(Element.prototype, 'animate');
});
