import { Region } from '../../src/store/model/region';
import { Genre } from '../pictures/posters';
import { TagName } from './tags';

export type Language = 'de' | 'en';
export const WEEKDAYS = ['Sun', 'Mon', 'Tue', 'Wed', 'Thu', 'Fri', 'Sat'] as const;
export type Weekday = (typeof WEEKDAYS)[number];

/** A house with what it plays. The files in houses/ hold one each; season.ts makes records of them. */
export interface House {
  id: number;
  name: string;
  region: Region;
  /** Where the clocks are not those of Berlin. */
  zone?: string;
  address: string;
  /** Latitude and longitude. */
  position: [number, number];
  phone: string;
  email: string;
  /** When the evening begins; "11:00 15:00" plays twice. */
  starts: Partial<Record<Weekday, string>>;
  /** In euros, one for each category of seats, the dearest first. */
  prices: number[];
  de: HouseTexts;
  en: HouseTexts;
  booking?: Booking;
  productions: Production[];
}

/**
 * Where seats are not simply picked one by one: none have numbers, strangers keep a free seat between
 * them, or some seats are kept: for all under 30 and the friends of the house, or for friends alone.
 */
export type Booking = 'freeSeating' | 'blocks' | 'quotas' | 'friends';

export interface HouseTexts {
  teaser: string;
  text: string;
}

export interface Production {
  id: number;
  genre: Genre;
  tags?: TagName[];
  /** The run: its first evening in days from today, its weekdays after that, its evenings in all. */
  from: number;
  on: [Weekday, ...Weekday[]];
  evenings: number;
  /** It comes back every other week, until the summer and after it. */
  returns?: boolean;
  isPremiere?: boolean;
  demand?: 'high' | 'soldOut';
  /** Tickets are sold from then on, in days from today. */
  saleFrom?: number;
  /** Minutes of the parts, with the intervals between them: [70, 25, 65]. */
  parts: number[];
  age?: number;
  /** Where they differ from those of the house. */
  starts?: House['starts'];
  prices?: number[];
  booking?: Booking;
  de: ProductionTexts;
  en: ProductionTexts;
  /** Name, part or function, and the same in English where it reads differently. */
  cast: [name: string, position: string, english?: string][];
}

export interface ProductionTexts {
  title: string;
  subtitle: string;
  /** One or two sentences that stand alone. */
  teaser: string;
  /** How it goes on. */
  text: string;
  /** What a concert plays, one piece a line. */
  programme?: string[];
  press?: { quote: string; source: string };
}
