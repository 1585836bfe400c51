import { SearchResult } from '../../src/store/model/query-item';
import { Address, ApiRequest } from '../contract';
import { houses } from '../season/houses';
import { Language } from '../season/programme';
import { regions } from '../season/regions';
import { season } from '../season/season';
import { TAGS } from '../season/tags';

const MOST = 30;

export const searchAddresses: Address[] = [
  {
    at: 'GET /queryitem/client/globalsearch',
    query: 'searchterm salesChannelKey',
    answer: ({ query, language }: ApiRequest) => ({
      items: search(query.get('searchterm')!, language),
    }),
  },
];

/** Lists come first, then houses, then events: each has every word of the term. */
function search(term: string, language: Language): SearchResult[] {
  const words = term.toLowerCase().split(/\s+/);
  return [
    ...listTags(language),
    ...listCities(language),
    ...listHouses(language),
    ...listEvents(language),
  ]
    .filter(({ subLabels = [] }) => {
      const text = subLabels.join(' ').toLowerCase();
      return words.every((word) => text.includes(word));
    })
    .slice(0, MOST);
}

const listTags = (language: Language): SearchResult[] =>
  Object.values(TAGS).map((tag) => ({
    id: 900_000 + tag.id,
    title: tag[language],
    appRoute: 'events',
    queryUri: '/events',
    queryData: { tagids: [tag.id], applyuserregion: false },
    resultsource: 'TAG',
    subLabels: [tag[language], language === 'de' ? 'Alles aus der Saison' : 'All of the season'],
  }));

const toTitle = (city: string, language: Language) =>
  language === 'de' ? `Häuser in ${city}` : `Venues in ${city}`;

const listCities = (language: Language): SearchResult[] =>
  regions.map(({ id, label }) => ({
    id: 700_000 + id,
    title: toTitle(label, language),
    appRoute: 'hosts',
    queryUri: '/hostscache',
    queryData: { basic: true, additional: true, regionIds: [id] },
    resultsource: 'REGION',
    subLabels: [toTitle(label, language)],
  }));

const listHouses = (language: Language): SearchResult[] =>
  houses.map(({ id, name, region }) => ({
    id: 800_000 + id,
    title: name,
    appRoute: `hostdetails/${id}`,
    resultsource: 'HOST',
    subLabels: [name, `${language === 'de' ? 'Haus in' : 'Venue in'} ${region.label}`],
  }));

const listEvents = (language: Language): SearchResult[] =>
  season[language].events.flatMap(({ id, basicEventInfo, relevantPerformances = [] }) => {
    const { name, subtitle = '', hostName = '' } = basicEventInfo;
    const [next] = relevantPerformances;
    return next
      ? {
          id,
          title: name,
          appRoute: `performances/${id}/${next.id}`,
          resultsource: 'EVENT',
          subLabels: [name, subtitle, hostName],
        }
      : [];
  });
