import {
  booleanAttribute,
  ChangeDetectionStrategy,
  Component,
  ElementRef,
  inject,
  input,
  numberAttribute,
  OnInit,
} from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonFooter } from '@ionic/angular/ion-footer';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { Overlays } from '../../../core/overlay/overlays';
import { LoginService } from '../../../session/login/login.service';
import { RatingActions } from '../../../store/actions/rating.actions';
import { Rating } from '../../../store/model/event';
import { AuthSelectors } from '../../../store/selectors/auth.selectors';
import { RatingsSelectors } from '../../../store/selectors/ratings.selectors';
import { follow, readNow } from '../../../store/state/access';
import { RootState } from '../../../store/state/root.state';
import { BackButtonComponent } from '../../../ui/back-button/back-button.component';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { EmptyComponent } from '../../../ui/empty/empty.component';
import { FooterComponent } from '../../../ui/footer/footer.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { followAnswer } from '../data/ratings-answer';
import { RatingItemComponent } from './rating-item.component';
import { RatingReport } from './rating-report';

/** What visitors think of an event, and the way to say it too. A page, or a sheet on the event's own. */
@Component({
  selector: 'nv-page-rating',
  templateUrl: './rating.page.html',
  styleUrl: './rating.page.scss',
  imports: [
    BackButtonComponent,
    CloseButtonComponent,
    DynamicHeaderDirective,
    EmptyComponent,
    FooterComponent,
    IonButton,
    IonButtons,
    IonContent,
    IonFooter,
    IonHeader,
    IonTitle,
    IonToolbar,
    RatingItemComponent,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export default class RatingPage implements OnInit {
  readonly eventId = input.required({ transform: numberAttribute });
  readonly isModal = input(false, { transform: booleanAttribute });
  private readonly store = inject<Store<RootState>>(Store);
  private readonly overlays = inject(Overlays);
  private readonly loginService = inject(LoginService);
  private readonly ratingReport = inject(RatingReport);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);

  protected readonly ratings = follow(this.store, () =>
    RatingsSelectors.selectRatings(this.eventId()),
  );
  protected readonly canAdd = follow(this.store, () =>
    RatingsSelectors.selectAddingAllowed(this.eventId()),
  );
  protected readonly answer = followAnswer(this.eventId);

  ngOnInit(): void {
    this.fetchRatings();
  }

  protected fetchRatings(): void {
    this.store.dispatch(RatingActions.fetch({ eventId: this.eventId() }));
  }

  protected async writeRating(): Promise<void> {
    const isLoggedIn = !!readNow(this.store, AuthSelectors.authenticated);
    if (isLoggedIn || (await this.loginService.loginWithModal())) await this.openRatingForm();
  }

  protected async openRatingForm(rating?: Rating): Promise<void> {
    const { data } = await this.overlays.openSheet<{ addedRating?: boolean }>({
      component: import('../form/rating-form.page').then(({ default: page }) => page),
      componentProps: { eventId: this.eventId(), isModal: true, rating },
    });
    if (data?.addedRating) this.fetchRatings();
  }

  protected removeRating(ratingId: number): void {
    this.store.dispatch(RatingActions.removeRating({ ratingId, eventId: this.eventId() }));
  }

  protected async reportRating(rating: Rating): Promise<void> {
    if (await this.ratingReport.send(rating, this.eventId())) this.fetchRatings();
  }

  protected dismiss(): void {
    void this.host.nativeElement.closest('ion-modal')?.dismiss();
  }
}
