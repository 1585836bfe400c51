/*
 * Stacks its content in a column, gives the service its first word and reports selections to the
 * parent.
 */
import { ChangeDetectionStrategy, Component, inject, input, OnInit } from '@angular/core';
import { outputFromObservable } from '@angular/core/rxjs-interop';
import { TabsService } from './tabs.service';

/** Tabs to tap, known by a word each. */
@Component({
  selector: 'nv-tabs',
  template: '<ng-content />',
  styles: `
    :host {
      display: flex;
      flex-direction: column;
      height: 100%;
    }
  `,
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class TabsComponent implements OnInit {
  readonly initialValue = input<string>();
  private readonly tabs = inject(TabsService);
  readonly nvSelect = outputFromObservable(this.tabs.selectedTab$);

  ngOnInit(): void {
    // Inputs are set by now, unlike in the constructor. A missing word is filtered out by the
    // service, so `nvSelect` stays silent.
    this.tabs.selectTab(this.initialValue());
  }
}
