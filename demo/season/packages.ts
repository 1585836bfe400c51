import { Package } from '../../src/store/model/package';
import { PackageStatus, PackageType } from '../../src/store/model/package.enums';
import { pictureOf } from '../pictures/pictures';
import { Language } from './programme';
import { toHtml } from './wording';

/** Evenings that are sold together. */
const PACKAGES = [
  {
    id: 501,
    type: PackageType.FIX,
    eventIds: [903, 1004],
    price: 58,
    de: {
      title: 'Hafenpaket',
      subtitle: 'Eine Oper, ein Schauspiel, ein Wasserblick',
      text: 'Beide Häuser liegen an derselben Fähre. Das Ticket für die Überfahrt ist dabei.',
    },
    en: {
      title: 'Harbour package',
      subtitle: 'One opera, one play, one view of the water',
      text: 'Both houses are on the same ferry line. The crossing is included.',
    },
  },
  {
    id: 502,
    type: PackageType.EVENTSELECTABLE,
    eventIds: [903, 904, 902],
    price: 79,
    de: {
      title: 'Dreimal Oper',
      subtitle: 'Such Dir drei Abende der Fleetoper aus',
      text: 'Die Abende sind frei wählbar, die Plätze auch. Nur einschlafen gilt nicht.',
    },
    en: {
      title: 'Three times opera',
      subtitle: 'Pick three evenings at the Fleetoper',
      text: 'The evenings are up to you, and so are the seats. Only falling asleep is not allowed.',
    },
  },
];

export const packagesWith = (eventId: number, language: Language): Package[] =>
  PACKAGES.filter(({ eventIds }) => eventIds.includes(eventId)).map(
    ({ id, type, price, ...texts }) => {
      const { title, subtitle, text } = texts[language];
      return {
        id,
        type,
        title,
        subtitle,
        shortDescription: toHtml(text),
        images: [pictureOf('concert', id)],
        status: PackageStatus.AVAILABLE,
        showPopup: true,
        packageItems: [],
        priceRuleGroups: [
          {
            id: 1,
            groupName: { de: 'Normalpreis', en: 'Full price' }[language],
            isPriceRuleGroupAvailable: true,
            minSalesPriceBrutto: price,
            currency: 'EUR',
          },
        ],
      };
    },
  );

export const eventsOf = (packageId: number): number[] =>
  PACKAGES.find(({ id }) => id === packageId)!.eventIds;
