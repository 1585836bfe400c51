/*
 * Puts the directive on a header beside two plain containers and runs it on fake timers, as it
 * looks for its containers in steps of 100 ms and follows scrolling by frames. open() creates the
 * page and lets the search end; scroll() moves one container and waits for a frame. The tests then
 * read the header's class names.
 */
import {
  ChangeDetectionStrategy,
  Component,
  CUSTOM_ELEMENTS_SCHEMA,
  ElementRef,
  inject,
  signal,
  viewChild,
} from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { DynamicHeaderDirective } from './dynamic-header.directive';

/**
 * Outside the component, so that a test can change the selectors before the page is made.
 */
const containers = signal(['#dates', '#cast']);

@Component({
  selector: 'nv-event',
  template: `
    <nv-header nvDynamicHeader [scrollContainer]="containers()" [scope]="page"></nv-header>
    <div id="dates"></div>
    <div id="cast"></div>
  `,
  imports: [DynamicHeaderDirective],
  schemas: [CUSTOM_ELEMENTS_SCHEMA],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class EventComponent {
  readonly page = inject(ElementRef);
  readonly containers = containers;
  readonly directive = viewChild.required(DynamicHeaderDirective);
}

describe('a header that follows the page', () => {
  const config = signal({ APP_CONFIG: { directives: { dynamicHeader: { enabled: true } } } });
  let page: HTMLElement;
  let directive: DynamicHeaderDirective;

  const open = async () => {
    const fixture = TestBed.createComponent(EventComponent);
    fixture.detectChanges();
    page = fixture.nativeElement;
    directive = fixture.componentInstance.directive();
    // Ten look-ups of 100 ms and the wait that ends them take 1100 ms. The async version lets the
    // awaits between the timers go on.
    await vi.advanceTimersByTimeAsync(1500);
    return fixture;
  };
  const scroll = async (selector: string, top: number) => {
    const element = page.querySelector(selector)!;
    element.scrollTop = top;
    element.dispatchEvent(new Event('scroll'));
    // Longer than a frame of about 16 ms.
    await vi.advanceTimersByTimeAsync(20);
  };
  const classes = () => page.querySelector('nv-header')!.className;

  beforeEach(() => {
    vi.useFakeTimers();
    containers.set(['#dates', '#cast']);
    TestBed.configureTestingModule({
      providers: [{ provide: SALESCHANNEL_CONFIG, useValue: config }],
    });
  });

  afterEach(() => {
    vi.useRealTimers();
    vi.restoreAllMocks();
  });

  it('fills as soon as the content passes beneath it', async () => {
    await open();
    expect(classes()).toBe('dynamic-header');
    await scroll('#dates', 20);
    expect(classes()).toBe('dynamic-header');
    // The threshold of 20 has to be passed, not just reached.
    await scroll('#dates', 21);
    expect(classes()).toBe('dynamic-header shadow');

    // #cast has not moved, so the shadow goes; #dates still stands at 21. An unknown selector
    // changes nothing.
    directive.refreshState('#cast');
    expect(classes()).toBe('dynamic-header');
    directive.refreshState('#dates');
    expect(classes()).toBe('dynamic-header shadow');
    directive.refreshState('#reviews');
    expect(classes()).toBe('dynamic-header shadow');
  });

  it('changes once a frame', async () => {
    await open();
    const toggle = vi.spyOn(page.querySelector('nv-header')!.classList, 'toggle');
    const dates = page.querySelector('#dates')!;
    for (let top = 0; top < 100; top += 10) {
      dates.scrollTop = top;
      dates.dispatchEvent(new Event('scroll'));
    }
    await vi.advanceTimersByTimeAsync(20);
    // Ten events, from 0 to 90, end in one change, made for the last of them.
    expect(toggle).toHaveBeenCalledTimes(1);
    expect(classes()).toBe('dynamic-header shadow');
  });

  it('gives up on a container that never comes, and says so', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    containers.set(['#dates', '#reviews']);
    await open();
    expect(log).toHaveBeenCalledOnce();
    expect(vi.getTimerCount()).toBe(0);
    // #dates was found, but one missing container leaves both unfollowed.
    await scroll('#dates', 100);
    expect(classes()).toBe('dynamic-header');
  });

  it('stops looking when the page is left', async () => {
    const log = vi.spyOn(console, 'error').mockReturnValue();
    containers.set(['#reviews']);
    // Not by open(), which would wait until the search is over. After 250 ms the third wait is
    // still running.
    const fixture = TestBed.createComponent(EventComponent);
    fixture.detectChanges();
    await vi.advanceTimersByTimeAsync(250);
    fixture.destroy();
    await vi.advanceTimersByTimeAsync(1500);
    expect(log).not.toHaveBeenCalled();
  });

  it('stays as it is where the edition wants it so', async () => {
    config.set({ APP_CONFIG: { directives: { dynamicHeader: { enabled: false } } } });
    await open();
    await scroll('#dates', 100);
    expect(classes()).toBe('');
  });
});
