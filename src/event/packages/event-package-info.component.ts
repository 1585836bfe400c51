/*
 * Prepares the packages of an event for a carousel and leads on to their details. With a single
 * package the way goes straight to its page, with several it goes through a modal that lists them.
 * The cards are copies with the cheapest price group added, while the modal receives the packages
 * as they came in.
 */
import { CurrencyPipe } from '@angular/common';
import { ChangeDetectionStrategy, Component, computed, inject, input } from '@angular/core';
import { NavController } from '@ionic/angular/nav-controller';
import { Store } from '@ngrx/store';
import { TranslatePipe } from '@ngx-translate/core';
import { SwiperOptions } from 'swiper/types';
import { RouterService } from '../../core/navigation/router.service';
import { ModalActions } from '../../store/actions/modal.actions';
import { EventPackage, findCheapestGroup } from '../../store/model/event';
import { CarouselComponent } from '../../ui/carousel/carousel.component';
import { ImageComponent } from '../../ui/image/image.component';
import { EventRowComponent } from '../row/event-row.component';
import { EventPackageInfoModalComponent } from './modal/event-package-info-modal.component';

/** The packages that hold an event, in short. */
@Component({
  selector: 'nv-event-package-info',
  templateUrl: './event-package-info.component.html',
  styleUrl: './event-package-info.component.scss',
  imports: [CarouselComponent, CurrencyPipe, EventRowComponent, ImageComponent, TranslatePipe],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class EventPackageInfoComponent {
  readonly packages = input<readonly EventPackage[]>([]);
  readonly eventId = input.required<number>();
  private readonly store = inject(Store);
  private readonly navController = inject(NavController);
  private readonly routerService = inject(RouterService);
  protected readonly cards = computed(() =>
    this.packages().map((offer) => ({ ...offer, minPriceGroup: findCheapestGroup(offer) })),
  );
  /**
   * A single package gives false for both pagination and autoplay, so nothing moves. From two on,
   * the carousel goes to the next one after 2000 milliseconds.
   */
  protected readonly options = computed((): SwiperOptions => {
    const isMoving = this.packages().length > 1;
    return { pagination: isMoving, autoplay: isMoving && { delay: 2000 } };
  });

  /**
   * Needs at least one package, because the first is read without a check when there are no
   * others.
   */
  protected openPackageModal(): void {
    const [first, ...others] = this.packages();
    if (!others.length) return this.openPackageInfo(first.id);
    const componentProps = { packages: this.packages(), eventId: this.eventId() };
    this.store.dispatch(
      ModalActions.create({
        options: { component: EventPackageInfoModalComponent, componentProps },
      }),
    );
  }

  /**
   * Stays within the current tab: package 5 in the tab home is at /app/home/package/5. Nothing
   * waits for the navigation to end.
   */
  protected openPackageInfo(id: number): void {
    void this.navController.navigateForward(['/app', this.routerService.currentTab, 'package', id]);
  }
}
