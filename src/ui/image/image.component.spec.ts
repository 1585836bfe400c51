import { TestBed } from '@angular/core/testing';
import { ImageComponent } from './image.component';

it('keeps the place of a picture, and shows the next one without a blink', async () => {
  const fixture = TestBed.createComponent(ImageComponent);
  const host: HTMLElement = fixture.nativeElement;
  const show = async (inputs: Record<string, unknown>) => {
    Object.entries(inputs).forEach(([name, value]) => fixture.componentRef.setInput(name, value));
    await fixture.whenStable();
    const picture = host.querySelector('img');
    return [picture?.getAttribute('src'), picture?.className, host.style.aspectRatio];
  };

  expect(await show({})).toEqual([undefined, undefined, '']);
  expect(await show({ src: 'a.jpg', image: { width: 1200, height: 800 } })).toEqual([
    'a.jpg',
    '',
    '1200 / 800',
  ]);
  host.querySelector('img')?.dispatchEvent(new Event('load'));
  expect(await show({ image: { src: 'b.jpg', width: 1200 } })).toEqual(['b.jpg', 'loaded', '']);
});

it('asks again for a picture that the network has lost, but not for ever', async () => {
  vi.useFakeTimers();
  const fixture = TestBed.createComponent(ImageComponent);
  fixture.componentRef.setInput('src', 'lost.jpg');
  fixture.detectChanges();
  const picture: HTMLImageElement = fixture.nativeElement.querySelector('img');
  const asked = vi.spyOn(picture, 'src', 'set');
  const loseAgain = async () => {
    picture.dispatchEvent(new Event('error'));
    await vi.runAllTimersAsync();
  };
  for (let tries = 0; tries < 9; tries++) await loseAgain();
  expect(asked).toHaveBeenCalledTimes(5);
  window.dispatchEvent(new Event('online'));
  expect(asked).toHaveBeenCalledTimes(6);

  // What the network's return asks for is not asked for once more.
  picture.dispatchEvent(new Event('error'));
  window.dispatchEvent(new Event('online'));
  await vi.runAllTimersAsync();
  expect(asked).toHaveBeenCalledTimes(7);
  vi.useRealTimers();
});
