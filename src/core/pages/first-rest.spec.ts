import { TestBed } from '@angular/core/testing';
import { startStore } from '../../testing/start-store';
import { FirstRest } from './first-rest';

it('leaves the first screen alone until a finger has lifted', async () => {
  TestBed.configureTestingModule({ providers: [startStore()] });
  const { comes, hasCome } = TestBed.inject(FirstRest);
  for (const touch of ['pointerdown', 'pointerup']) document.dispatchEvent(new Event(touch));
  await Promise.resolve();
  expect(hasCome()).toBe(false);
  document.dispatchEvent(new Event('click'));
  await comes;
  expect(hasCome()).toBe(true);
});
