/*
 * Works out what a place costs on an evening. The position in the prices array is the category,
 * and it picks the name, the colour and the ids. A place gets to its category by rank: with three
 * prices the ranks 0 to 4 fall into 0, 0, 1, 1 and 2.
 */
import { AppTicketPrice } from '../../src/store/model/price';
import { Place } from '../halls/hall';
import { Language } from '../season/programme';

/**
 * Indexed by category like the names below, so both lists need the same order.
 */
export const COLOURS = ['#32115a', '#7a339c', '#3874f5', '#b97a13', '#690410'];
export const CATEGORIES = {
  de: ['Premium', 'Klassik', 'Komfort', 'Basis', 'Hörplatz'],
  en: ['Premium', 'Classic', 'Comfort', 'Basic', 'Listening seat'],
};
const FEE = 2;

export const FULL_PRICE = 1;
const GROUPS = [
  { id: FULL_PRICE, share: 1, de: ['Normalpreis', ''], en: ['Full price', ''] },
  {
    id: 2,
    share: 0.5,
    de: ['Studierende', 'Mit gültigem Ausweis'],
    en: ['Students', 'With a valid student card'],
  },
  { id: 3, share: 0.4, de: ['Kinder', 'Bis 14 Jahre'], en: ['Children', 'Up to 14'] },
];

/** The price category of a place, from 0 on. A cheap evening has fewer of them than the hall. */
export const categoryOf = ({ rank }: Pick<Place, 'rank'>, prices: number[]): number =>
  Math.floor((rank * prices.length) / 5);

export const toCategoryId = (category: number): number => 11 + category;

/** One price for each group and category. A quota has prices of its own. */
export const toPriceGroups = (
  prices: number[],
  language: Language,
  quotaId = 0,
): AppTicketPrice[] =>
  GROUPS.map(({ id, share, ...names }) => {
    const [groupName, comment] = names[language];
    // Prices are rounded to halves: 33 for students in a quota is 33 × 0.5 × 0.6 = 9.9 and becomes
    // 10. Price ids join group and category, so group 2 in category 1 has 201.
    return {
      id,
      groupName,
      comment,
      defaultPriceGroup: share === 1,
      ticketPrices: prices.map((price, category) => ({
        ticketPriceId: id * 100 + category,
        ticketCategoryId: toCategoryId(category),
        ticketCategory: CATEGORIES[language][category],
        price: Math.round(price * share * (quotaId > 0 ? 0.6 : 1) * 2) / 2,
        currency: 'EUR',
        currencySymbol: '€',
        color: COLOURS[category],
        priceGroupLabel: groupName,
        fee: price ? FEE : 0,
        feeInclusive: true,
      })),
    };
  });
