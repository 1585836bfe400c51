/*
 * Holds the longer texts of the app and the cards that lead to them. Each function picks a text by
 * language, two of them also by region, and adds how the card is drawn and where it leads. The
 * trailer is the exception: it takes its title, picture and video from an event of the season.
 * toQueryItem later puts the short texts on the card and the long one on the page behind it. The
 * texts run through toHtml once, when the module loads, and are shared by all calls after that.
 */
import { InterstitialType } from '../../../src/store/model/content.enums';
import { pictureOf } from '../../pictures/pictures';
import { Language } from '../programme';
import { BERLIN } from '../regions';
import { season } from '../season';
import { toHtml } from '../wording';
import { Entry, Place, Translated } from './entry';

/** A short card, and the page behind it. */
export function backstage({ region, language }: Place): Entry {
  // Story and picture are chosen as a pair, so that they cannot get out of step. Berlin reads
  // about the opera's workshops, every other region about the theatre on the ship.
  const [texts, picture] =
    region === BERLIN ? [WORKSHOP, pictureOf('opera', 61)] : [SHIP, pictureOf('family', 62)];
  // The spread brings the title, the description for the card and the text for the page. As there
  // is both a text and a picture, toQueryItem also sets showImageOnDetailPage.
  return {
    ...texts[language],
    card: InterstitialType.QueryItemHalf,
    appRoute: 'info-page',
    picture,
  };
}

/** A card that plays. */
export function trailer({ region, language }: Place): Entry {
  // Takes the first match in the order of the season, not the earliest date. An empty list of
  // videos has the length 0 and is passed over, so the first video can be read below. Every region
  // needs one event with a video in each language, because the result is taken apart straight
  // away.
  const { basicEventInfo, eventDetails } = season[language].events.find(
    (event) =>
      event.basicEventInfo.regionName === region.label && event.eventDetails?.videos?.length,
  )!;
  // There is no text here and so no page to read; the video id goes along with the route instead.
  // Title and picture follow the event, so a new name in the season shows up here by itself.
  return {
    title: basicEventInfo.name,
    description: { de: 'Der Trailer ist da', en: 'The trailer is out' }[language],
    card: InterstitialType.QueryItemHalf,
    appRoute: 'video-page',
    videoId: eventDetails!.videos![0].videoId,
    picture: basicEventInfo.full,
  };
}

/** For those who have never been. */
export const firstVisit = ({ language }: Place): Entry => ({
  ...FIRST_VISIT[language],
  card: InterstitialType.QueryItemStacked,
  appRoute: 'info-page',
  picture: pictureOf('theatre', 63),
});

/**
 * Has no picture, so showImageOnDetailPage stays unset and the page shows words alone. The region
 * plays no part: both home tabs that use this get the same text for every city.
 */
export const access = ({ language }: Place): Entry => ({
  ...ACCESS[language],
  card: InterstitialType.QueryItemText,
  appRoute: 'info-page',
});

/** How seats are raffled. */
export const lottery = (language: Language): Entry => ({
  ...LOTTERY[language],
  card: InterstitialType.QueryItemText,
});

/**
 * Not the LOTTERY of content.ts, which is the id under which this text is found. It has no
 * description or button, since findItem hands it out directly and no card leads to it. Its entry
 * still names a card type, because toQueryItem passes a text on only together with one.
 */
const LOTTERY: Translated = {
  de: {
    title: 'So funktioniert die Verlosung',
    text: toHtml(
      `Für manche Abende halten wir gute Plätze zurück und verlosen sie zu einem kleinen Preis.`,
      `Gezogen wird kurz vor der Vorstellung. Wer gewinnt, hat zwanzig Minuten Zeit zu bezahlen;
        danach freut sich jemand anderes. Wer nicht gewinnt, zahlt nichts.`,
    ),
  },
  en: {
    title: 'How the lottery works',
    text: toHtml(
      `For some evenings we keep good seats back and raffle them for a small price.`,
      `We draw shortly before the performance. Whoever wins has twenty minutes to pay; after that
        somebody else is lucky. Whoever loses pays nothing.`,
    ),
  },
};

/**
 * Each passage is an argument of its own to toHtml. The line breaks and indents within the
 * backticks are part of the strings it receives. Both languages tell the same facts, such as four
 * metres, seven people and eleven days, so a change to one belongs in the other as well.
 */
const WORKSHOP: Translated = {
  de: {
    title: 'Hinter dem Vorhang',
    description: 'Wo der Mond gebaut wird: ein Gang durch die Werkstätten der Oper am Wall',
    text: toHtml(
      `Der Mond der Oper am Wall misst vier Meter, wiegt so viel wie ein Cello und hängt an drei
        Seilen, die Helga, Petra und Nummer drei heißen. Gebaut haben ihn sieben Leute in elf Tagen.`,
      `In den Werkstätten riecht es nach Leim und Kaffee. Hier wird alles hergestellt, was es nicht
        zu kaufen gibt: ein Baum, der in zwei Lastwagen passt, Schnee, der nicht schmilzt, und
        Türen, die immer im richtigen Moment klemmen.`,
      `Abends steht die Hälfte der Schreinerei hinter der Bühne und hält die Luft an. Wenn der Mond
        aufgeht, schauen sie nicht hin. Sie schauen zu Petra.`,
    ),
  },
  en: {
    title: 'Behind the curtain',
    description: 'Where the moon is made: a walk through the workshops of Oper am Wall',
    text: toHtml(
      `The moon at Oper am Wall is four metres wide, weighs as much as a cello and hangs from three
        ropes called Helga, Petra and number three. Seven people built it in eleven days.`,
      `The workshops smell of glue and coffee. They make everything that money can’t buy: a tree that
        fits into two lorries, snow that doesn’t melt, and doors that always stick at the right
        moment.`,
      `At night half the carpenters stand in the wings and hold their breath. When the moon rises,
        they don’t look at it. They look at Petra.`,
    ),
  },
};

/**
 * Stands in for the workshop story outside Berlin, so it has the same fields: title, description
 * and text, without subtitle or button. The hour is written out in each language, 16.20 Uhr and
 * 4.20 pm, and has to be changed in both.
 */
const SHIP: Translated = {
  de: {
    title: 'Theater mit Wellengang',
    description: 'Was in der Kajüte passiert, wenn während der Vorstellung ein Tanker vorbeifährt',
    text: toHtml(
      `Um 16.20 Uhr kommt der Tanker. Das weiß die Kapitänin, das weiß der Klabauter, und deshalb
        fällt er genau dann vom Stuhl. Das Publikum hält es für Schauspielkunst.`,
      `Die Kajüte spielt nach Fahrplan. Jede Szene hat zwei Fassungen: eine für glattes Wasser und
        eine, in der sich alle festhalten. Die Scheinwerfer hängen an Gummibändern, die Souffleuse
        trägt eine Schwimmweste.`,
      `Seekrank wird fast niemand. Für alle Fälle steht hinten rechts ein Eimer. Er hat eine eigene
        kleine Rolle.`,
    ),
  },
  en: {
    title: 'Theatre with waves',
    description: 'What happens in the Kajüte when a tanker passes in the middle of the show',
    text: toHtml(
      `The tanker comes at 4.20 pm. The captain knows, the ship’s goblin knows, and so that is when
        he falls off his chair. The audience takes it for acting.`,
      `The Kajüte plays to a timetable. Every scene has two versions: one for calm water and one in
        which everybody holds on. The lights hang from rubber bands, the prompter wears a life
        jacket.`,
      `Hardly anybody gets seasick. Just in case there is a bucket at the back on the right. It has a
        small part of its own.`,
    ),
  },
};

/**
 * The one story here with a label for its button, which toQueryItem writes both into the record
 * and into the card's appearance. The questions are marked with strong tags inside the strings, so
 * the markup has to be closed by hand within each passage. The description teases three questions,
 * and the text answers them in the same order before adding a fourth.
 */
const FIRST_VISIT: Translated = {
  de: {
    title: 'Zum ersten Mal im Theater?',
    subtitle: 'Alles, was Du wissen musst',
    description: 'Was zieht man an? Wann wird geklatscht? Und darf man zwischendurch raus?',
    button: 'Antworten lesen',
    text: toHtml(
      `<strong>Was ziehe ich an?</strong> Etwas, worin Du zwei Stunden sitzen magst. Der Herr im
        Frack gehört zum Orchester.`,
      `<strong>Wann wird geklatscht?</strong> Am Ende immer. In der Oper auch nach einer Arie, im
        Konzert erst, wenn sich der Dirigent umdreht. Wer zu früh klatscht, war eben begeistert.`,
      `<strong>Darf ich zwischendurch raus?</strong> Ja. Wieder hinein geht es beim nächsten Applaus,
        das Personal an der Tür kennt die Stelle.`,
      `<strong>Und wenn es mir nicht gefällt?</strong> Dann hast Du für den Heimweg etwas zu
        erzählen.`,
    ),
  },
  en: {
    title: 'First time at the theatre?',
    subtitle: 'All you need to know',
    description: 'What do you wear? When do you clap? And may you slip out in between?',
    button: 'Read the answers',
    text: toHtml(
      `<strong>What do I wear?</strong> Something you like to sit in for two hours. The gentleman in
        tails belongs to the orchestra.`,
      `<strong>When do I clap?</strong> At the end, always. At the opera after an aria too, at a
        concert only when the conductor turns round. If you clap too early, you simply loved it.`,
      `<strong>May I slip out in between?</strong> Yes. You get back in with the next applause; the
        staff at the door know the moment.`,
      `<strong>And if I don’t like it?</strong> Then you have something to talk about on the way
        home.`,
    ),
  },
};

/**
 * Uses a subtitle where the other cards have a description, so the line under the title goes into
 * the record itself and not only into the card's appearance. The text sends readers to the event
 * for surtitles and to the page of the house for phone number and address, so it holds no details
 * that differ from house to house.
 */
const ACCESS: Translated = {
  de: {
    title: 'Barrierefrei ins Theater',
    subtitle: 'Übertitel, Gebärdensprache, Audiodeskription und Plätze für Rollstühle',
    text: toHtml(
      `Ob eine Vorstellung <strong>Übertitel</strong>, <strong>Gebärdensprache</strong> oder
        <strong>Audiodeskription</strong> hat, steht bei jeder Veranstaltung unter dem Titel.`,
      `Plätze für Rollstühle gibt es in allen Häusern. Die Kasse weiß, wie breit die Türen sind, wo
        der Aufzug hält und wer Dir auf dem letzten Stück entgegenkommt. Telefonnummer und Adresse
        findest Du beim jeweiligen Haus.`,
    ),
  },
  en: {
    title: 'Theatre for everyone',
    subtitle: 'Surtitles, sign language, audio description and spaces for wheelchairs',
    text: toHtml(
      `Whether a performance has <strong>surtitles</strong>, <strong>sign language</strong> or
        <strong>audio description</strong> is shown below the title of every event.`,
      `All houses have spaces for wheelchairs. The box office knows how wide the doors are, where the
        lift stops and who will meet you for the last few steps. You find phone number and address
        on the page of each house.`,
    ),
  },
};
