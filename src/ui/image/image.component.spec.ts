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
