import { inject, Injectable } from '@angular/core';
import { Actions, ofType } from '@ngrx/effects';
import { Store } from '@ngrx/store';
import { FormlyFieldConfig } from '@ngx-formly/core';
import { defer, EMPTY, filter, merge, Observable, take } from 'rxjs';
import { ProfileActions } from '../../store/actions/profile.actions';
import { Customer } from '../../store/model/user';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { readNow } from '../../store/state/access';
import { RootState } from '../../store/state/root.state';
import { FilledForm, fillFromProfile } from './filled-form';

/** What a house wants to know of its customer, once for an order. It is part of the profile. */
@Injectable({ providedIn: 'root' })
export class CustomerData {
  private readonly actions$ = inject(Actions);
  private readonly store = inject<Store<RootState>>(Store);

  fill(fields: FormlyFieldConfig[]): FilledForm {
    const user = readNow(this.store, AuthSelectors.selectUser);
    return user ? fillFromProfile(fields, user) : { fields, model: {} };
  }

  /** Emits once the data are saved. Of a failure the visitor hears from the profile's own effect. */
  save$(model: FilledForm['model']): Observable<unknown> {
    const { updateProfile, updateProfileSuccess, updateProfileError } = ProfileActions;
    const isSaved$ = this.actions$.pipe(
      ofType(updateProfileSuccess, updateProfileError),
      take(1),
      filter(({ type }) => type === updateProfileSuccess.type),
    );
    const send$ = defer(() => {
      // The address is changed in the profile alone, where it is confirmed.
      const email = readNow(this.store, AuthSelectors.selectUserEmail);
      this.store.dispatch(updateProfile({ user: { ...model, email } as Customer }));
      return EMPTY;
    });
    return merge(isSaved$, send$);
  }
}
