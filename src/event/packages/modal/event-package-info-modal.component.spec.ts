/*
 * Opens the modal with one package at a time and checks what its button says and where a click
 * leads. Requests go to the testing backend and stay unanswered unless a test answers them, so the
 * package from the input is the one on show. Navigation is a stub that records its calls, while
 * the alert for the price category is a real element in the document.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideStore } from '@ngrx/store';
import { provideTranslateService } from '@ngx-translate/core';
import { SALESCHANNEL_CONFIG } from '../../../store/model/config';
import { Package } from '../../../store/model/package';
import { PackageStatus, PackageType } from '../../../store/model/package.enums';
import { EventPackageInfoModalComponent } from './event-package-info-modal.component';

/**
 * One day has 86,400,000 milliseconds; the result counts from the real clock, as this suite does
 * not fake it.
 */
const inDays = (days: number) => new Date(Date.now() + days * 86_400_000).toISOString();
const group = (id: number, isPriceRuleGroupAvailable = true) => ({ id, isPriceRuleGroupAvailable });
/**
 * By default a package that is available, without a presale date or price groups. Each test
 * overrides just what it is about.
 */
const pkg = (fields: Partial<Package>): Package => ({
  id: 5,
  type: PackageType.FIX,
  status: PackageStatus.AVAILABLE,
  packageItems: [],
  ...fields,
});

describe('the packages of an event', () => {
  const navigateForward = vi.fn();

  const open = async (fields: Partial<Package>) => {
    // The stub is shared by all tests, so earlier calls have to go. The reset also drops its
    // result, which is why the promise is set again afterwards.
    navigateForward.mockReset().mockResolvedValue(true);
    TestBed.configureTestingModule({
      providers: [
        provideHttpClient(),
        provideHttpClientTesting(),
        provideIonicAngular({ animated: false }),
        provideStore(),
        provideTranslateService(),
        { provide: NavController, useValue: { navigateForward } },
        {
          provide: SALESCHANNEL_CONFIG,
          useValue: signal({ BASE_API_URL: '/api', APP_CONFIG: {} }),
        },
      ],
    });
    const fixture = TestBed.createComponent(EventPackageInfoModalComponent);
    fixture.componentRef.setInput('eventId', 7);
    fixture.componentRef.setInput('packages', [pkg(fields)]);
    await fixture.whenStable();
    // A function rather than an element, so that each call reads the button as it stands after the
    // latest rendering.
    const button = () =>
      (fixture.nativeElement as HTMLElement).querySelector<HTMLIonButtonElement>(
        'nv-package-offer > ion-button',
      )!;
    return { fixture, button };
  };
  // Alerts are attached outside the fixture and would outlive it; the next test could then find an
  // old one.
  afterEach(() => document.querySelectorAll('ion-alert').forEach((alert) => alert.remove()));

  // The last package has two price groups as well, yet its future presale comes first, so it leads
  // to the page of the package without asking for a category.
  it.each<[string, Partial<Package>, string, string]>([
    ['a fixed one', {}, 'performance.package-info.modal.show.fix', '/package-reservation,5'],
    [
      'one to put together',
      { type: PackageType.EVENTSELECTABLE, priceRuleGroups: [group(1)] },
      'performance.package-info.modal.show.choose',
      '/package-reservation,5',
    ],
    [
      'one that is on sale later',
      { presalesStart: inDays(3), priceRuleGroups: [group(1), group(2)] },
      'performance.notbookable.presaleInFuture',
      '/app,home,package,5',
    ],
  ])('lead to %s', async (_, fields, label, address) => {
    const { button } = await open(fields);
    expect(button().textContent?.trim()).toBe(label);
    button().click();
    // String joins the address with commas, hence the expected form. The click closes the modal
    // first and navigates later, so the call has to be waited for.
    await vi.waitFor(() => expect(String(navigateForward.mock.calls[0]?.[0])).toBe(address));
  });

  it('ask for the price category, of those that are left', async () => {
    const { button } = await open({ priceRuleGroups: [group(1, false), group(2), group(3)] });
    button().click();
    // waitFor tries again as long as the callback throws, until the alert is in the document.
    const alert = await vi.waitFor(() => {
      const shown = document.querySelector('ion-alert');
      if (!shown?.isConnected) throw new Error('no alert');
      return shown;
    });
    // Group 1 is not available and must not be offered.
    expect(alert.inputs.map(({ value }) => value)).toEqual([2, 3]);
    // Before it is there, the kit closes none.
    await vi.waitFor(async () => expect(await alert.dismiss({ values: 3 }, 'chosen')).toBe(true));
    await vi.waitFor(() =>
      expect(navigateForward).toHaveBeenCalledWith(['/package-reservation', 5], {
        state: { priceRuleGroupId: 3 },
      }),
    );
  });

  it('stay as the event knows them when the platform does not answer', async () => {
    const { fixture, button } = await open({ status: PackageStatus.UNAVAILABLE });
    // The failed request leaves the package from the input in place, and its status makes the
    // button say sold out.
    TestBed.inject(HttpTestingController)
      .expectOne(({ url }) => url === '/api/events/7/package')
      .flush(null, { status: 500, statusText: '' });
    await fixture.whenStable();
    expect(button().textContent?.trim()).toBe('package.info.button.footer.sold-out');
    expect(button().disabled).toBe(true);
  });
});
