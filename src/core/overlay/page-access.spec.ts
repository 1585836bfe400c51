import { TestBed } from '@angular/core/testing';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import { Overlays } from './overlays';

it('shows the page to screen readers again when two questions close together', async () => {
  document.querySelectorAll('ion-modal, ion-alert').forEach((left) => left.remove());
  const page = document.createElement('div');
  page.id = 'ion-view-container-root';
  document.body.append(page);
  TestBed.configureTestingModule({
    providers: [provideIonicAngular({ animated: false }), provideTranslateService()],
  });
  const alerts = await TestBed.inject(Overlays).alert();
  const open = async () => {
    const alert = await alerts.create({ header: 'Sure?' });
    await alert.present();
    return alert;
  };
  const questions = [await open(), await open()];
  expect(page.hasAttribute('aria-hidden')).toBe(true);
  await Promise.all(questions.map((question) => question.dismiss()));
  expect(page.hasAttribute('aria-hidden')).toBe(false);
  page.remove();
});
