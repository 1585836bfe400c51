/*
 * Tries out the collecting of identity proofs and the code scanner, both with their real
 * providers; the plugins, the dialogs and the navigation are mocks. The mocks are shared by the
 * tests of the whole file, so they are reset before each one and then given harmless answers. A
 * test changes just the answer it is about, and then checks the result as well as which mocks were
 * called and how often.
 */
import { TestBed } from '@angular/core/testing';
import { NavController } from '@ionic/angular/nav-controller';
import { Actions } from '@ngrx/effects';
import { provideTranslateService } from '@ngx-translate/core';
import { Subject } from 'rxjs';
import { Overlays } from '../../core/overlay/overlays';
import { AuthActions } from '../../store/actions/auth.actions';
import { VerificationMode } from '../../store/model/membership.enums';
import { BARCODE_SCANNER_PLUGIN, CameraPermission } from '../plugins/barcode-scanner.plugin';
import { CAMERA_PLUGIN } from '../plugins/camera.plugin';
import { SETTINGS_PLUGIN } from '../plugins/settings.plugin';
import { BarcodeScanProvider, SCANNER_ACTIVE } from '../scanner/barcode-scan.provider';
import { IdDocumentProvider } from './id-document.provider';

const ask = vi.fn();
const takePhoto = vi.fn();
const openApp = vi.fn();
const [navigateForward, pop] = [vi.fn(), vi.fn()];
/**
 * Stands in for the store's actions: a test sends a logout through it while a scan is running.
 */
const actions$ = new Subject();
const scanner = {
  checkPermission: vi.fn<() => Promise<CameraPermission>>(),
  requestPermission: vi.fn<() => Promise<CameraPermission>>(),
  start: vi.fn(),
  stop: vi.fn(),
};

beforeEach(() => {
  // A reset also drops the answers queued by an earlier test. Afterwards the mocks resolve to
  // undefined, so code that awaits them goes on.
  for (const mock of [ask, takePhoto, openApp, navigateForward, pop, ...Object.values(scanner)])
    mock.mockReset().mockResolvedValue(undefined);
  // Has to follow the reset, which would wipe it. The visitor agrees unless a test says otherwise.
  ask.mockResolvedValue({ role: 'ok' });
  TestBed.configureTestingModule({
    providers: [
      provideTranslateService(),
      { provide: Actions, useValue: actions$ },
      { provide: Overlays, useValue: { ask } },
      { provide: NavController, useValue: { navigateForward, pop } },
      { provide: CAMERA_PLUGIN, useValue: { takePhoto } },
      { provide: SETTINGS_PLUGIN, useValue: { openApp } },
      { provide: BARCODE_SCANNER_PLUGIN, useValue: scanner },
    ],
  });
});

describe('a proof of identity', () => {
  const type = (verificationMode: VerificationMode, ...keys: string[]) => ({
    id: 7,
    name: 'Ausweis',
    verificationMode,
    documentParts: keys.map((key) => ({ key })),
  });
  const idCard = type(VerificationMode.PICTURE, 'IDFRONT', 'IDBACK');
  const capture = (documentType = idCard) =>
    TestBed.inject(IdDocumentProvider).createIDDocuments(documentType);

  it('has one record for each part, asked for one after the other', async () => {
    // The two answers differ, so a swapped order or a wrong key would show in the records.
    takePhoto.mockResolvedValueOnce('front').mockResolvedValueOnce('back');
    expect(await capture()).toEqual([
      { base64Image: 'front', documentTypeId: 7, key: 'IDFRONT' },
      { base64Image: 'back', documentTypeId: 7, key: 'IDBACK' },
    ]);
    // Has to come before the next capture, which asks once more.
    expect(ask).toHaveBeenCalledTimes(2);
    // No phone is stubbed, so the provider takes its fixed sample instead of scanning. Any text
    // that isn't empty will do.
    const [code] = await capture(type(VerificationMode.QR, 'QR_CODE'));
    expect(code).toMatchObject({ value: expect.stringMatching(/./), key: 'QR_CODE' });
  });

  // The back button gives an answer without a role, and that must stop the visitor's way just as a
  // cancel does.
  it.each([
    ['cancels', { role: 'cancel' }],
    ['leaves by the device’s back button', {}],
  ])('ends without any when the visitor %s', async (_, answer) => {
    takePhoto.mockResolvedValue('front');
    ask.mockResolvedValueOnce({ role: 'ok' }).mockResolvedValueOnce(answer);
    await expect(capture()).rejects.toThrow();
    // The second question is the one refused: one photo has been taken by then, and it is not
    // handed out.
    expect(takePhoto).toHaveBeenCalledTimes(1);
  });
});

describe('the code scanner', () => {
  const scan = () => TestBed.inject(BarcodeScanProvider).scan();

  // The numbers are how often the settings open and how often the permission is requested. Only
  // "denied" leads to the settings; "prompt" asks once, is refused here, and doesn't go there as
  // well.
  it.each<[CameraPermission, settings: number, questions: number]>([
    ['denied', 1, 0],
    ['limited', 0, 0],
    ['prompt', 0, 1],
  ])('stays closed while the camera is: %s', async (permission, settings, questions) => {
    scanner.checkPermission.mockResolvedValue(permission);
    scanner.requestPermission.mockResolvedValue('denied');
    await expect(scan()).rejects.toThrow();
    expect(openApp).toHaveBeenCalledTimes(settings);
    expect(scanner.requestPermission).toHaveBeenCalledTimes(questions);
    expect(navigateForward).not.toHaveBeenCalled();
  });

  describe('with the camera', () => {
    beforeEach(() => {
      scanner.checkPermission.mockResolvedValue('granted');
      // Set by hand, so that the check afterwards fails if a scan leaves the class behind.
      document.body.classList.add(SCANNER_ACTIVE);
    });
    // Holds for each ending below, whether a code, a departure, a logout or a failure: the camera
    // stops exactly once and the page gets its normal look back.
    afterEach(() => {
      expect(scanner.stop).toHaveBeenCalledTimes(1);
      expect(document.body.classList.contains(SCANNER_ACTIVE)).toBe(false);
    });

    it('answers the first code, and leaves its page', async () => {
      // Two codes arrive before start has even resolved. The second must neither change the answer
      // nor leave another page.
      scanner.start.mockImplementation((onCode: (text: string) => void) => {
        onCode('M-1007');
        onCode('M-1008');
        return Promise.resolve();
      });
      expect(await scan()).toBe('M-1007');
      expect(pop).toHaveBeenCalledTimes(1);
    });

    // In both cases the scanner's page is left by other means, so a pop would remove the page
    // beneath it.
    it.each([
      ['who leaves it', () => TestBed.inject(BarcodeScanProvider).cancelScan()],
      ['whose session ends', () => actions$.next(AuthActions.logout({ isSessionOver: true }))],
    ])('has no answer for %s, and takes no further page away', async (_, leave) => {
      // The expectation is attached before leaving, so the rejection finds a handler as soon as it
      // comes.
      const ending = expect(scan()).rejects.toThrow();
      // The scan reaches the plugin only after several awaited steps; leaving sooner would try out
      // a different case.
      await vi.waitFor(() => expect(scanner.start).toHaveBeenCalled());
      leave();
      await ending;
      expect(pop).not.toHaveBeenCalled();
    });

    // Nobody else has left the page here, so the provider itself must do it.
    it('goes back when it fails', async () => {
      scanner.start.mockRejectedValue(new Error('busy'));
      await expect(scan()).rejects.toThrow();
      expect(pop).toHaveBeenCalledTimes(1);
    });
  });
});
