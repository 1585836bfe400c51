/*
 * Shows one package and derives from it what the template needs: whether it is sold out, whether
 * its dates are fixed, which evenings are chosen and what the button says. The computed values
 * follow pkg, so a new package renews them together, while openedAt keeps the moment of creation.
 */
import { ChangeDetectionStrategy, Component, computed, input, output } from '@angular/core';
import { IonButton } from '@ionic/angular/ion-button';
import { IonSpinner } from '@ionic/angular/ion-spinner';
import { TranslatePipe } from '@ngx-translate/core';
import { DateTime } from 'luxon';
import { SafeHtmlPipe } from '../../../store/format/safe-html.pipe';
import { TruncatePipe } from '../../../store/format/truncate.pipe';
import { Package } from '../../../store/model/package';
import { PackageStatus, PackageType } from '../../../store/model/package.enums';
import { DateDisplayComponent } from '../../../ui/date-display/date-display.component';
import { ImageComponent } from '../../../ui/image/image.component';

/** One package: what is in it, and the way to book it. */
@Component({
  selector: 'nv-package-offer',
  templateUrl: './package-offer.component.html',
  styleUrl: './package-offer.component.scss',
  imports: [
    DateDisplayComponent,
    ImageComponent,
    IonButton,
    IonSpinner,
    SafeHtmlPipe,
    TranslatePipe,
    TruncatePipe,
  ],
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class PackageOfferComponent {
  readonly pkg = input.required<Package>();
  /** Its dates are on their way. */
  readonly fetching = input(false);
  readonly nvContinue = output();
  private readonly openedAt = DateTime.now();
  protected readonly isSoldOut = computed(() => this.pkg().status === PackageStatus.UNAVAILABLE);
  protected readonly hasFixedDates = computed(
    () => this.pkg().type === PackageType.FIX && !this.isSoldOut(),
  );
  /**
   * Events without a selected performance are left out; a package without events gives an empty
   * list.
   */
  protected readonly evenings = computed(() =>
    (this.pkg().events ?? []).filter(({ selectedPerformance }) => selectedPerformance),
  );
  /**
   * The order decides: sold out comes first, then a presale still to come, then the type. An
   * available FIX package on sale from tomorrow thus shows the presale date, not the text for FIX.
   * A start that luxon cannot parse compares as false and falls through to the type.
   */
  protected readonly label = computed(() => {
    const { type, presalesStart } = this.pkg();
    if (this.isSoldOut()) return { key: 'package.info.button.footer.sold-out' };
    const start = DateTime.fromISO(presalesStart ?? '');
    if (start > this.openedAt)
      return {
        key: 'performance.notbookable.presaleInFuture',
        params: { date: start.toFormat('ff') },
      };
    return type === PackageType.FIX
      ? { key: 'performance.package-info.modal.show.fix' }
      : { key: 'performance.package-info.modal.show.choose' };
  });
}
