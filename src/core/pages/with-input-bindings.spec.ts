import { ChangeDetectionStrategy, Component, inject, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { signalStore } from '@ngrx/signals';
import { withInputBindings } from './with-input-bindings';

const CalendarStore = signalStore(withInputBindings({ hostId: null as number | null }));

@Component({
  selector: 'nv-calendar',
  template: '{{ store.hostId() }}',
  providers: [CalendarStore],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class CalendarComponent {
  readonly hostId = input.required<number>();
  protected readonly store = inject(CalendarStore);

  constructor() {
    this.store.bindInputs({ hostId: this.hostId });
  }
}

it('follows the inputs of a component from its first picture on', () => {
  const fixture = TestBed.createComponent(CalendarComponent);
  for (const hostId of [7, 8]) {
    fixture.componentRef.setInput('hostId', hostId);
    fixture.detectChanges();
    expect(fixture.nativeElement.textContent).toBe(String(hostId));
  }
});
