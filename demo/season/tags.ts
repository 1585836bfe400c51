import { Genre } from '../pictures/posters';

/** The chips of an event: its genre, then what is special about it. */
export const TAGS = {
  opera: { id: 1, de: 'Oper', en: 'Opera' },
  ballet: { id: 2, de: 'Tanz', en: 'Dance' },
  concert: { id: 3, de: 'Konzert', en: 'Concert' },
  theatre: { id: 4, de: 'Theater', en: 'Theatre' },
  jazz: { id: 5, de: 'Jazz', en: 'Jazz' },
  musical: { id: 6, de: 'Musical', en: 'Musical' },
  family: { id: 7, de: 'Familie', en: 'Family' },
  cabaret: { id: 8, de: 'Kabarett', en: 'Cabaret' },
  firstEver: { id: 21, de: 'Uraufführung', en: 'World premiere' },
  surtitles: { id: 22, de: 'Übertitel', en: 'Surtitles' },
  signed: { id: 23, de: 'Gebärdensprache', en: 'Sign language' },
  described: { id: 24, de: 'Audiodeskription', en: 'Audio description' },
  wordless: { id: 25, de: 'Ohne Worte', en: 'No words' },
} satisfies Record<Genre, unknown> & Record<string, { id: number; de: string; en: string }>;

/** By id, for an edition that shows an order in the colour of its genre. */
export const GENRE_COLOURS: Partial<Record<number, string>> = {
  1: '#a11d4e',
  2: '#0f7285',
  3: '#2f4bb3',
  4: '#b34700',
  5: '#1d6fb8',
  6: '#c0267a',
  7: '#2b7a3d',
  8: '#8a5a00',
};

export type TagName = keyof typeof TAGS;
