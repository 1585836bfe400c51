/*
 * Lists the packages an event is sold with and takes the visitor on to booking, to a package or to
 * another event. The packages from the input are shown at once; a request made at the start
 * replaces them when it succeeds and leaves them alone when it fails. Each navigation first closes
 * the modal around this component, and booking may ask for a price group before that.
 */
import {
  ChangeDetectionStrategy,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnInit,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { IonButtons } from '@ionic/angular/ion-buttons';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { IonTitle } from '@ionic/angular/ion-title';
import { IonToolbar } from '@ionic/angular/ion-toolbar';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { catchError, EMPTY, finalize } from 'rxjs';
import { RouterService } from '../../../core/navigation/router.service';
import { PackageActions } from '../../../store/actions/package.actions';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { PurchasableEvent } from '../../../store/model/event';
import { Id } from '../../../store/model/key';
import { Package } from '../../../store/model/package';
import { CloseButtonComponent } from '../../../ui/close-button/close-button.component';
import { DynamicHeaderDirective } from '../../../ui/directives/dynamic-header.directive';
import { ImageComponent } from '../../../ui/image/image.component';
import { TitleComponent } from '../../../ui/title/title.component';
import { EventService } from '../../data/event.service';
import { PackageOfferComponent } from './package-offer.component';
import { PriceGroupChoice } from './price-group-choice';

/**
 * A missing or unreadable date parses to NaN, and comparing with NaN gives false, so such a
 * package does not count as waiting for its presale.
 */
const isPresaleInFuture = ({ presalesStart = '' }: Package) =>
  Date.parse(presalesStart) > Date.now();

/** Everything that an event is sold together with. */
@Component({
  selector: 'nv-event-package-info-modal',
  templateUrl: './event-package-info-modal.component.html',
  styleUrl: './event-package-info-modal.component.scss',
  imports: [
    CloseButtonComponent,
    DynamicHeaderDirective,
    ImageComponent,
    IonButtons,
    IonContent,
    IonHeader,
    IonTitle,
    IonToolbar,
    PackageOfferComponent,
    SafeHtmlPipe,
    TitleComponent,
    TranslatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPackageInfoModalComponent implements OnInit {
  readonly packages = input<readonly Package[]>([]);
  readonly purchasableEvents = input<readonly PurchasableEvent[]>([]);
  readonly eventId = input.required<Id>();
  private readonly store = inject(Store);
  private readonly eventService = inject(EventService);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  private readonly priceGroupChoice = inject(PriceGroupChoice);
  private readonly destroyRef = inject(DestroyRef);
  /**
   * Undefined means that there is no answer yet, or that the request failed, and then offers falls
   * back to the input. An empty list is an answer and does replace the input.
   */
  private readonly fetched = signal<readonly Package[] | undefined>(undefined);
  protected readonly host = inject<ElementRef<HTMLElement>>(ElementRef);
  protected readonly isFetching = signal(true);
  protected readonly offers = computed(() => this.fetched() ?? this.packages());

  /** The event knows its packages, but not their dates. */
  ngOnInit(): void {
    // Waits for ngOnInit because a required input cannot be read in the constructor. An error
    // becomes an empty stream, so subscribe receives nothing and fetched stays undefined, while
    // finalize ends the fetching state after success, failure and destruction alike.
    this.eventService
      .fetchPackagesForEvent$(this.eventId())
      .pipe(
        catchError(() => EMPTY),
        finalize(() => this.isFetching.set(false)),
        takeUntilDestroyed(this.destroyRef),
      )
      .subscribe((packages) => this.fetched.set(packages));
  }

  protected openEvent({ id }: PurchasableEvent): Promise<void> {
    return this.leaveFor('/app', this.routerService.currentTab, 'performances', id);
  }

  /**
   * The order of the checks matters: a presale in the future goes before the price groups, so
   * nobody is asked for a category that cannot be booked yet. After that, two or more groups call
   * for a choice.
   */
  protected async continueToBooking(pkg: Package): Promise<void> {
    if (isPresaleInFuture(pkg)) {
      this.store.dispatch(PackageActions.openedPackageInfo({ pkg }));
      return this.leaveFor('/app', this.routerService.currentTab, 'package', pkg.id);
    }
    const groups = pkg.priceRuleGroups ?? [];
    // With no group or only one there is nothing to choose, and no group id is passed along.
    if (groups.length < 2) return this.leaveFor('/package-reservation', pkg.id);
    const priceRuleGroupId = await this.priceGroupChoice.choose(groups);
    // Without a choice the modal stays open and nothing is navigated. Comparing with undefined,
    // rather than testing for truth, lets an id of 0 count as a choice.
    if (priceRuleGroupId === undefined) return;
    await this.dismiss();
    await this.navController.navigateForward(['/package-reservation', pkg.id], {
      state: { priceRuleGroupId },
    });
  }

  /**
   * Looks for the modal among the ancestors of the host element. If there is none, as when the
   * component is rendered on its own, this does nothing and the navigation after it still takes
   * place.
   */
  protected async dismiss(): Promise<void> {
    await this.host.nativeElement.closest('ion-modal')?.dismiss();
  }

  /**
   * Waits until the modal has been dismissed, then navigates. The arguments become the segments of
   * the address, so '/app', 'home', 'package' and 5 lead to /app/home/package/5.
   */
  private async leaveFor(...address: Id[]): Promise<void> {
    await this.dismiss();
    await this.navController.navigateForward(address);
  }
}
