import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { Store } from '@ngrx/store';
import { AuthActions } from '../../store/actions/auth.actions';
import { PermissionsActions } from '../../store/actions/permissions.actions';
import { SALESCHANNEL_CONFIG } from '../../store/model/config';
import { PermissionSelectors } from '../../store/selectors/permission.selectors';
import { RootState } from '../../store/state/root.state';
import { startStore } from '../../testing/start-store';
import { PermissionsEffects } from './permissions.effects';

const MIRA = { id: 1, email: 'mira@demo.test' };
const JONAS = { id: 8, email: 'jonas@demo.test' };

it('knows who may book in whose name, also after a request that failed', () => {
  TestBed.configureTestingModule({
    providers: [
      provideHttpClient(),
      provideHttpClientTesting(),
      startStore(PermissionsEffects),
      {
        provide: SALESCHANNEL_CONFIG,
        useValue: signal({ BASE_API_URL: '/api', SALESCHANNEL: 'lmapp' }),
      },
    ],
  });
  const store = TestBed.inject<Store<RootState>>(Store);
  const server = TestBed.inject(HttpTestingController);
  const answer = (path: string, body: object | null, status = 200) =>
    server
      .expectOne(`/api/permission${path}?salesChannelKey=lmapp`)
      .flush(body, { status, statusText: '-' });
  const permitters = () =>
    [...store.selectSignal(PermissionSelectors.selectPermissionsAsPermittee)().values()].map(
      ({ permitter }) => permitter.email,
    );
  store.dispatch(AuthActions.persistLogin({ user: MIRA }));

  store.dispatch(PermissionsActions.fetch());
  answer('', {}, 500);
  store.dispatch(PermissionsActions.fetch());
  const given = { id: 3, permitter: JONAS, permittee: MIRA, permissionState: 'APPROVED' };
  const asked = { id: 4, permitter: MIRA, permittee: JONAS, permissionState: 'REQUESTED' };
  answer('', [given, asked]);
  expect(permitters()).toEqual([JONAS.email]);

  // The second tap waits for the answer to the first.
  store.dispatch(PermissionsActions.reject({ id: 3 }));
  store.dispatch(PermissionsActions.reject({ id: 3 }));
  answer('/3/reject', { ...given, permissionState: 'REJECTED' });
  answer('/3/reject', {}, 400);
  expect(permitters()).toEqual([]);

  store.dispatch(PermissionsActions.fetch());
  answer('', null);
  expect(store.selectSignal(PermissionSelectors.selectPermissionsAsPermitter)().size).toBe(0);
});
