/*
 * Looks a name up in the registry, loads the class behind it and draws it once for each record of
 * inputs. The class comes from a promise and the records from the store, so either can change
 * without the other, and nothing is drawn before the class is there.
 */
import { NgComponentOutlet } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { Store } from '@ngrx/store';
import { from, switchMap } from 'rxjs';
import { InAppComponentType } from '../../store/model/content.enums';
import { Id } from '../../store/model/key';
import { AuthSelectors } from '../../store/selectors/auth.selectors';
import { SubscriptionsSelectors } from '../../store/selectors/subscriptions.selectors';
import { RootState } from '../../store/state/root.state';
import { inAppComponents } from './in-app-components';

/** A member of a curated group that the app builds itself. */
@Component({
  selector: 'nv-in-app-component',
  template: `
    @if (component(); as component) {
      @for (inputs of drawings(); track $index) {
        <ng-container *ngComponentOutlet="component; inputs: inputs" />
      }
    }
  `,
  imports: [NgComponentOutlet],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class InAppComponentComponent {
  readonly name = input.required<InAppComponentType>();
  readonly subscriptionIds = input.required<Id[]>();
  private readonly store = inject<Store<RootState>>(Store);
  private readonly user = this.store.selectSignal(AuthSelectors.selectUser);
  /**
   * A signal within a signal: the outer one changes with the ids, the inner one with the store.
   * That is why it is read with two calls.
   */
  private readonly subscriptions = computed(() =>
    this.store.selectSignal(
      SubscriptionsSelectors.selectMyFilteredSubscriptions(this.subscriptionIds()),
    ),
  );

  /**
   * When the name changes, switchMap drops a load still under way, so a late class can't replace
   * the newer one.
   */
  protected readonly component = toSignal(
    toObservable(this.name).pipe(switchMap((name) => from(inAppComponents[name]!.load()))),
  );
  protected readonly drawings = computed(() => {
    // A name without an entry would throw here: the user of this component has to pass one that is
    // registered.
    const { toInputs } = inAppComponents[this.name()]!;
    // One empty record draws the component once without inputs, whereas an empty list from
    // toInputs draws nothing.
    if (!toInputs) return [{}];
    return toInputs({ user: this.user(), subscriptions: [...this.subscriptions()().values()] });
  });
}
