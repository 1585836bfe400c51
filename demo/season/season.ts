import { EventItem } from '../../src/store/model/event';
import { PlaylistType } from '../../src/store/model/event.enums';
import { HostItem } from '../../src/store/model/host';
import { Video } from '../../src/store/model/image';
import { Performance } from '../../src/store/model/performance';
import { pictureOf } from '../pictures/pictures';
import { Genre } from '../pictures/posters';
import { withBookingState } from './booking-states';
import { planHouse } from './calendar';
import { houses } from './houses';
import { toPartner } from './partners';
import { overallState, sum, toPerformances } from './performances';
import { House, Language, Production } from './programme';
import { withPromotions } from './promotions';
import { TAGS } from './tags';
import { toDuration, toHtml, toOpeningTimes, toTimeline } from './wording';

interface Season {
  hosts: HostItem[];
  events: EventItem[];
}

/** The season around the day of the start, in both languages. The same day gives the same one. */
export const season: Record<Language, Season> = { de: buildSeason('de'), en: buildSeason('en') };

function buildSeason(language: Language): Season {
  return {
    hosts: houses.map((house) => toHost(house, language)),
    events: houses.flatMap((house) =>
      [...planHouse(house)].map(([production, dates]) =>
        withPromotions(
          withBookingState(
            toEvent(house, production, toPerformances(house, production, dates), language),
            language,
          ),
          (production.prices ?? house.prices).length,
          language,
        ),
      ),
    ),
  };
}

function toHost(house: House, language: Language): HostItem {
  const { id, name, phone, email, address, position, starts } = house;
  const { teaser, text } = house[language];
  const picture = pictureOf('house', id);
  return {
    id,
    hostBasicInfo: {
      id,
      name,
      full: picture,
      hasActiveEvents: true,
      shortDescription: toHtml(teaser),
      partnerId: id,
      partnerPhone: phone,
      partnerEmail: email,
    },
    hostDetails: {
      images: [picture],
      description: toHtml(teaser, text, toOpeningTimes(starts, language)),
      mapScreenshot: pictureOf('map', id),
      address,
      latitude: position[0],
      longitude: position[1],
    },
  };
}

function toEvent(
  house: House,
  production: Production,
  performances: Performance[],
  language: Language,
): EventItem {
  const { id, genre, tags = [], parts, age, cast, isPremiere } = production;
  const { title, subtitle, teaser, text, programme, press } = production[language];
  const picture = pictureOf(genre, id);
  return {
    id,
    favorised: false,
    basicEventInfo: {
      id,
      name: title,
      subtitle,
      hostId: house.id,
      hostName: house.name,
      regionName: house.region.label,
      partnerId: house.id,
      partnerName: house.name,
      partnerEmail: house.email,
      partnerPhone: house.phone,
      timeZoneId: house.zone ?? 'Europe/Berlin',
      type: 'EVENT',
      eventState: 'ACTIVE',
      seatState: overallState(performances),
      full: picture,
      largeFull: picture,
      duration: toDuration(sum(parts), language),
      age: age === undefined ? undefined : { de: `ab ${age}`, en: `${age}+` }[language],
      performancesStart: performances[0].date,
      performancesEnd: performances.at(-1)?.date,
      promotionTags: [],
      hiddenComponents: [],
    },
    additionalEventInfo: {
      purchasable: true,
      partnerInformation: toPartner(house, language),
      purchasableEvents: [],
      linkedEvents: findRelated(house, production, language),
      tags: [genre, ...tags].map((tag) => ({
        id: TAGS[tag].id,
        label: TAGS[tag][language],
        color: '#f3f4f6',
      })),
      // Nobody has seen a premiere yet.
      avgRating: isPremiere ? undefined : 3 + (id % 5) / 2,
      ...(programme && {
        playlistType: PlaylistType.URL,
        playlistUrl: `https://www.lumetra.example/playlists/${id}`,
        playlistExternalId: `${id}`,
        playlistDescription: programme[0],
      }),
    },
    eventDetails: {
      images: isPremiere
        ? [picture, { ...pictureOf('house', house.id), copyright: house.name }]
        : [picture],
      videos: trailersOf(genre, id),
      address: house.address,
      mapScreenshot: pictureOf('map', house.id),
      shortDescription: toHtml(teaser),
      // The platform's names: "pressReview" is the long text, "description" are the reviews.
      pressReview: toHtml(teaser, text),
      description: press && toHtml(press.quote, `<em>${press.source}</em>`),
      pressQuote: press?.quote,
      pressSource: press?.source,
      concertProgram: programme && toHtml(...programme),
      persons: cast.map(([name, position, english = position], index) => ({
        id: index + 1,
        name,
        position: { de: position, en: english }[language],
        liked: false,
      })),
      timelineData: toTimeline(parts, language),
    },
    relevantPerformances: performances,
  };
}

/** Musicals have a trailer and a look behind the stage, which needs no picture of its own. */
function trailersOf(genre: Genre, id: number): Video[] {
  if (genre !== 'musical') return [];
  return [
    { videoId: `${genre}-${id}`, videoType: 'YOUTUBE' },
    { videoId: `${genre}-${id}-2`, videoType: 'BRIGHTCOVE' },
  ];
}

/** What else a visitor may like: the same genre in the same city. */
function findRelated(house: House, { id, genre }: Production, language: Language) {
  return houses
    .filter(({ region }) => region === house.region)
    .flatMap(({ productions }) => productions)
    .filter((other) => other.genre === genre && other.id !== id)
    .map((other) => ({
      id: other.id,
      name: other[language].title,
      image: pictureOf(genre, other.id),
    }));
}
