import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { StorageService } from '../../core/storage/storage.service';
import { AuthActions } from '../../store/actions/auth.actions';
import { startStore } from '../../testing/start-store';
import { ReturningPage } from './returning-page';

it('shows a page that the browser brings back to its user only', async () => {
  const reload = vi.spyOn(window.location, 'reload').mockReturnValue();
  const anna = { id: 7, authenticated: true };
  const get = vi.fn();
  TestBed.configureTestingModule({
    providers: [startStore(), { provide: StorageService, useValue: { get } }],
  });
  // Other tests have left their pages in this window: they must not hear of it.
  const listen = vi.spyOn(window, 'addEventListener');
  TestBed.inject(ReturningPage).watch();
  const [hide, show] = listen.mock.calls.map(([, listener]) => listener as EventListener);
  const { style } = document.body;
  const comeBack = (stored: object | null) => {
    get.mockResolvedValue(JSON.stringify(stored));
    hide(new Event('pagehide'));
    show(Object.assign(new Event('pageshow'), { persisted: true }));
    expect(style.opacity).toBe('0');
  };

  comeBack(null);
  await vi.waitFor(() => expect(style.opacity).toBe(''));
  TestBed.inject(Store).dispatch(AuthActions.persistLogin({ user: anna }));
  comeBack(anna);
  await vi.waitFor(() => expect(style.opacity).toBe(''));
  expect(reload).not.toHaveBeenCalled();
  for (const other of [{ id: 8, authenticated: true }, { id: 7, authenticated: false }, null]) {
    comeBack(other);
    await vi.waitFor(() => expect(reload).toHaveBeenCalledOnce());
    expect(style.opacity).toBe('0');
    reload.mockClear();
  }
  style.opacity = '';
  vi.restoreAllMocks();
});
