import { Location } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideRouter } from '@angular/router';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTranslateService } from '@ngx-translate/core';
import edition from '../../assets/config/config.lmapp.json';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { startStore } from '../../testing/start-store';
import PackageListPage from './package-list.page';

describe('the list of packages', () => {
  let server: HttpTestingController;

  const start = (item?: object) => {
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideRouter([]),
        startStore(),
        provideTranslateService(),
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ ...edition, BASE_API_URL: '', SALESCHANNEL: 'lmapp' }),
        },
      ],
    });
    vi.spyOn(TestBed.inject(Location), 'getState').mockReturnValue({ item });
    server = TestBed.inject(HttpTestingController);
  };
  const open = () => {
    const fixture = TestBed.createComponent(PackageListPage);
    fixture.componentRef.setInput('queryItemId', '3');
    fixture.detectChanges();
    const page: HTMLElement = fixture.nativeElement;
    const answer = (path: string, body: object | null, status = 200) => {
      server.expectOne(({ url }) => url === path).flush(body, { status, statusText: 'Said' });
      fixture.detectChanges();
    };
    const retry = () => page.querySelector<HTMLElement>('nv-failed-note ion-button')!.click();
    const titles = () =>
      [...page.querySelectorAll('strong')].map(({ textContent }) => textContent.trim());
    return { answer, retry, titles, page };
  };
  const packages = [
    { id: 6, title: 'Winter' },
    { id: 5, title: 'Autumn' },
  ];

  it('finds out what it lists when an address led here, and says what did not load', () => {
    start();
    const { answer, retry, titles } = open();
    answer('/queryitem/client/singleitem', null, 500);
    retry();
    answer('/queryitem/client/singleitem', { id: 3, queryData: { includeEvents: true } });
    answer('/package', null, 500);
    retry();
    answer('/package', packages);
    expect(titles()).toEqual(['Winter', 'Autumn']);
  });

  it('asks again after a list that did not load, and never for one that is there', () => {
    start({ id: 3 });
    open().answer('/package', null, 500);
    open().answer('/package', packages);
    expect(open().titles()).toEqual(['Winter', 'Autumn']);
    server.verify();
  });

  it('has a word for no packages', () => {
    start({ id: 3 });
    const { answer, page } = open();
    answer('/package', []);
    expect(page.querySelector('nv-empty-list-note')).not.toBeNull();
  });
});
