import { effect, Signal, untracked } from '@angular/core';
import { DateTime } from 'luxon';
import { BookingButtonLabels } from '../../event/data/booking-button';
import { formatDateIntl } from '../../store/format/date';
import { Package } from '../../store/model/package';
import { PackageStatus, PackageType } from '../../store/model/package.enums';

const TEXTS = 'package.info.button.footer';

/** What the button of a package says. */
export function getPackageButton(pkg: Package): BookingButtonLabels {
  const { status, type, presalesStart } = pkg;
  if (status === PackageStatus.UNAVAILABLE)
    return { primaryLabel: `${TEXTS}.sold-out`, disabled: true };
  if (isBeforePresale(pkg))
    return {
      primaryLabel: 'performance.notbookable.presaleInFuture',
      primaryLabelTranslateParams: { date: formatDateIntl(DateTime.fromISO(presalesStart!)) },
      disabled: false,
    };
  const primaryLabel = type === PackageType.FIX ? `${TEXTS}.fix` : `${TEXTS}.choose`;
  return { primaryLabel, disabled: false };
}

export const isBeforePresale = ({ presalesStart }: Package): boolean =>
  Date.parse(presalesStart ?? '') > Date.now();

/**
 * Keeps the button of a page true. Pages lie on top of each other, and the news that the presale has
 * begun belongs to the one that is seen.
 */
export function followPackageButton({
  pkg,
  isOnScreen,
  store,
  show,
}: {
  pkg: Signal<Package | undefined>;
  isOnScreen: Signal<boolean>;
  store: { onPresaleStart: (onSale: Package | undefined, run: () => void) => void };
  show: (button: BookingButtonLabels) => void;
}): void {
  effect(() => {
    const [shown, isSeen] = [pkg(), isOnScreen()];
    if (!shown) return;
    untracked(() => {
      const update = () => show(getPackageButton(shown));
      update();
      store.onPresaleStart(isSeen ? shown : undefined, update);
    });
  });
}
