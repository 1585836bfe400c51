/*
 * Plays a finger's touches on a strip of three tabs, each 300 pixels wide, and checks on which tab
 * the drag comes to rest. Every case builds its own strip and StripDrag, sends a tap if there is
 * one, then a start, a move and an end, and answers the index given to onEnd. Undefined means that
 * no drag took place.
 */
import { StripDrag } from './strip-drag';
import { SuperTabsConfig, withDefaults } from './super-tabs.config';

const WIDTH = 300;

interface Finger {
  /** Where it tapped before. */
  tap?: [x: number, y: number];
  from?: [x: number, y: number];
  to: [x: number, y: number];
  /** Milliseconds from the first touch to the last. */
  time?: number;
  active?: number;
  config?: SuperTabsConfig;
  target?: HTMLElement;
}

/** Three tabs. Answers the tab on which the drag ends, if there is one. */
function drag({ tap, from = [200, 50], to, time = 1000, active = 0, config, target }: Finger) {
  const strip = document.createElement('div');
  const properties = { clientWidth: WIDTH, scrollWidth: 3 * WIDTH, scrollLeft: active * WIDTH };
  // An element outside the document has no layout: its sizes would be 0 and its scroll offset
  // would not move. Plain writable values take their place.
  for (const [name, value] of Object.entries(properties))
    Object.defineProperty(strip, name, { value, writable: true });
  if (target) strip.append(target);
  let end: number | undefined;
  new StripDrag(strip, {
    config: () => withDefaults(config),
    activeIndex: () => active,
    onStart: () => undefined,
    onMove: () => undefined,
    onEnd: (index) => (end = index),
  });
  const touch = (type: string, [clientX, clientY]: [number, number], timeStamp: number) => {
    // Bubbles, so that a touch on the target inside reaches the listeners of the strip.
    const event = new Event(type, { bubbles: true });
    Object.defineProperty(event, 'changedTouches', { value: [{ clientX, clientY }] });
    Object.defineProperty(event, 'timeStamp', { value: timeStamp });
    (target ?? strip).dispatchEvent(event);
  };
  if (tap) {
    // The end of the tap has to forget its start. Otherwise the touch at the edge, which sets
    // none, would go on from the tap's and drag.
    touch('touchstart', tap, 1000);
    touch('touchend', tap, 1050);
  }
  touch('touchstart', from, 5000);
  touch('touchmove', to, 5000 + time / 2);
  touch('touchend', to, 5000 + time);
  return end;
}

const slider = (value: string) => {
  const element = document.createElement('div');
  element.setAttribute('avoid-super-tabs', value);
  return element;
};

describe('a finger on the tabs', () => {
  // Without a start of its own a finger begins at 200. Going to 54 moves the strip by 146 of 300
  // pixels, 0.49 of a tab, which rounds to 0; going to 50 moves it by 150, exactly 0.5, which
  // rounds to 1.
  it.each<[string, Finger, number | undefined]>([
    ['goes back when a slow drag stays below the half', { to: [54, 50] }, 0],
    ['goes on from the half', { to: [50, 50] }, 1],
    ['goes on with a flick, however short', { to: [175, 50], time: 200 }, 1],
    ['goes back with a flick', { to: [225, 50], time: 200, active: 2 }, 1],
    ['stays on the last tab', { to: [175, 50], time: 200, active: 2 }, 2],
    ['stays on the first tab', { to: [260, 50] }, 0],
    [
      'needs the half where flicks are off',
      { to: [175, 50], time: 200, config: { shortSwipeDuration: 0 } },
      0,
    ],
    ['drags nothing below 20 pixels', { to: [181, 50], time: 200 }, undefined],
    ['scrolls the page when it moves down', { to: [160, 100], time: 200 }, undefined],
    [
      'leaves the edge to a side menu',
      { from: [30, 50], to: [130, 50], config: { sideMenu: 'left' } },
      undefined,
    ],
    [
      'leaves the edge alone after a tap elsewhere, too',
      { tap: [250, 50], from: [30, 50], to: [130, 50], config: { sideMenu: 'left' } },
      undefined,
    ],
    [
      'leaves a slider alone',
      { to: [50, 50], target: slider('yes'), config: { avoidElements: true } },
      undefined,
    ],
    [
      'drags over what has no reason',
      { to: [50, 50], target: slider(''), config: { avoidElements: true } },
      1,
    ],
  ])('%s', (_, finger, end) => {
    expect(drag(finger)).toBe(end);
  });
});
