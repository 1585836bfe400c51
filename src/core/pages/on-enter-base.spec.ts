import { ChangeDetectionStrategy, Component } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter, Router } from '@angular/router';
import { IonRouterOutlet } from '@ionic/angular/ion-router-outlet';
import { provideIonicAngular } from '@ionic/angular/provide';
import { OnEnterBase } from './on-enter-base';

const entries: string[] = [];

@Component({ selector: 'nv-list', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class ListPage extends OnEnterBase {
  protected override onEnter(): void {
    entries.push(TestBed.inject(Router).url);
  }
}

@Component({ selector: 'nv-ticket', template: '', changeDetection: ChangeDetectionStrategy.OnPush })
class TicketPage {}

@Component({
  selector: 'nv-app',
  template: '<ion-router-outlet [animated]="false" />',
  imports: [IonRouterOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
class AppComponent {}

it('tells a page each time the visitor comes to it', async () => {
  TestBed.configureTestingModule({
    providers: [
      provideIonicAngular({ animated: false }),
      provideRouter([
        { path: 'list', component: ListPage },
        { path: 'ticket', component: TicketPage },
      ]),
    ],
  });
  const fixture = TestBed.createComponent(AppComponent);
  const router = TestBed.inject(Router);
  for (const address of ['/list', '/ticket', '/list', '/list?sort=date']) {
    await router.navigateByUrl(address);
    await fixture.whenStable();
  }
  expect(entries).toEqual(['/list', '/list', '/list?sort=date']);

  fixture.destroy();
  await router.navigateByUrl('/list');
  expect(entries).toHaveLength(3);
});
