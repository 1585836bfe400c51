/*
 * Mounts a row of buttons and a set of pages as siblings, tied together by the SuperTabsService
 * that the test screen provides. One test walks through a start, a tap, an added page and a
 * selection from code. After these steps the selected button and the page without `inert` must
 * bear the same name. The steps build on each other, as the recorded changes are compared once at
 * the end.
 */
import { ChangeDetectionStrategy, Component, signal, viewChild } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { IonLabel } from '@ionic/angular/ion-label';
import { SuperTabButtonComponent } from './super-tab-button.component';
import { SuperTabComponent } from './super-tab.component';
import { SuperTabsContainerComponent } from './super-tabs-container.component';
import { SuperTabsToolbarComponent } from './super-tabs-toolbar.component';
import { SuperTabsComponent, TabChange } from './super-tabs.component';
import { SuperTabsService } from './super-tabs.service';

@Component({
  selector: 'nv-test-screen',
  template: `
    <nv-super-tabs-toolbar>
      @for (name of names(); track name) {
        <nv-super-tab-button
          ><ion-label>{{ name }}</ion-label></nv-super-tab-button
        >
      }
    </nv-super-tabs-toolbar>
    <nv-super-tabs [initialTabIndex]="1" (tabChange)="changes.push($event)">
      <nv-super-tabs-container>
        @for (name of names(); track name) {
          <nv-super-tab>{{ name }}</nv-super-tab>
        }
      </nv-super-tabs-container>
    </nv-super-tabs>
  `,
  imports: [
    IonLabel,
    SuperTabButtonComponent,
    SuperTabComponent,
    SuperTabsComponent,
    SuperTabsContainerComponent,
    SuperTabsToolbarComponent,
  ],
  providers: [SuperTabsService],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class TestScreen {
  readonly names = signal(['Termine', 'Infos']);
  readonly changes: TabChange[] = [];
  readonly tabs = viewChild.required(SuperTabsComponent);
}

it('keep buttons and pages together, wherever the buttons stand', async () => {
  const fixture = TestBed.createComponent(TestScreen);
  const { changes, tabs, names } = fixture.componentInstance;
  const root = fixture.nativeElement as HTMLElement;
  // Waits until Angular is stable, so that signals and effects have reached the DOM before it is
  // read. Without a match it gives undefined, and the comparison fails instead of throwing.
  const textOf = async (selector: string) => {
    await fixture.whenStable();
    return root.querySelector(selector)?.textContent;
  };
  const chosen = '[aria-selected=true]';
  const inView = 'nv-super-tab:not([inert])';
  expect([await textOf(chosen), await textOf(inView)]).toEqual(['Infos', 'Infos']);

  root.querySelector<HTMLElement>('nv-super-tab-button')?.click();
  expect([await textOf(chosen), await textOf(inView)]).toEqual(['Termine', 'Termine']);

  // The new name goes to the end, so index 0 still means "Termine" and no change may be recorded.
  names.update((all) => [...all, 'Videos']);
  expect([await textOf(chosen), await textOf(inView)]).toEqual(['Termine', 'Termine']);

  tabs().selectTab(2);
  expect([await textOf(chosen), await textOf(inView)]).toEqual(['Videos', 'Videos']);
  // Choosing index 2 again must still emit, with `changed: false`. Nothing is awaited before the
  // comparison, so the event has to come synchronously. The initial tab is not in the list.
  tabs().selectTab(2);
  expect(changes).toEqual([
    { changed: true, index: 0 },
    { changed: true, index: 2 },
    { changed: false, index: 2 },
  ]);
});
