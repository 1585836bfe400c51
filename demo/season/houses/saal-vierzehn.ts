/*
 * Holds the master data of a concert hall together with its programme, as a constant that other
 * modules can import. The region is a runtime value read during loading, so the regions module
 * must have finished first; an import cycle back to this file could break that. `House` serves
 * just as the type of the literal, which lets the compiler reject a missing required field or a
 * misspelt one. House-wide values come first, and the productions refer back to them through their
 * weekdays.
 */
import { House } from '../programme';
import { HAMBURG } from '../regions';

/**
 * The Sunday start of 11:00 is tied to the wording: production 1102 plays on Sundays only and has
 * the hour in its title, and the house text mentions it too, so changing `starts.Sun` means
 * changing those in both languages. Ids follow 11 * 100 + 1 = 1101, so they have four digits here.
 * `position` is latitude first, then longitude, the reverse of GeoJSON order. Backtick texts keep
 * their line breaks and indentation as part of the string; normal HTML flow collapses them, but a
 * plain-text use would show them. The curly apostrophe in 'Eleven O’Clock, Piano' needs no escape,
 * while a straight one would end the string.
 */
export const saalVierzehn: House = {
  id: 11,
  name: 'Saal Vierzehn',
  region: HAMBURG,
  address: 'Schuppen 14, 20539 Hamburg',
  position: [53.5298, 10.0221],
  phone: '+49 40 66969 111',
  email: 'musik@saal-vierzehn.example',
  starts: { Tue: '20:00', Wed: '20:00', Thu: '20:00', Fri: '20:00', Sat: '20:00', Sun: '11:00' },
  prices: [48, 36, 22],
  de: {
    teaser: `Ein Bananenschuppen mit der besten Akustik nördlich der Alster. Niemand weiß, warum;
      messen lassen will es keiner.`,
    text: `Sechshundert Plätze, Wände aus Wellblech und Kork. Klassik steht neben Jazz, und sonntags
      um elf gehört der Saal denen, die ihren Kaffee mit hineinnehmen möchten.`,
  },
  en: {
    teaser: `A banana shed with the best acoustics north of the Alster. Nobody knows why, and nobody
      wants to have it measured.`,
    text: `Six hundred seats, walls of corrugated iron and cork. Classical music stands next to
      jazz, and on Sundays at eleven the hall belongs to people who like to take their coffee in.`,
  },
  productions: [
    {
      id: 1101,
      genre: 'concert',
      from: 2,
      on: ['Thu', 'Fri'],
      evenings: 4,
      parts: [45, 20, 40],
      de: {
        title: 'Windstärke Cello',
        subtitle: 'Acht Celli und ein Wetterbericht',
        teaser: `Das Ensemble Achtern spielt die Beaufortskala von null bis zwölf. Eine Meteorologin
          sagt an, was gleich passiert, und behält meistens recht.`,
        text: `Bei Stärke drei hört man Blätter, bei sieben wird das Gehen schwer, bei elf halten
          zwei Leute die Notenständer fest. Nach der Pause folgt Flaute, das schwierigste Stück des
          Abends.`,
        programme: [
          'Rosalind Terhoeven: Beaufort, dreizehn Stücke für acht Celli',
          'Caspar Wendtland: Flaute',
        ],
        press: { quote: 'Bitte Jacke anbehalten.', source: 'Alsterecho' },
      },
      en: {
        title: 'Cello Force Eight',
        subtitle: 'Eight cellos and a weather forecast',
        teaser: `The Achtern ensemble plays the Beaufort scale from zero to twelve. A meteorologist
          announces what is about to happen and is mostly right.`,
        text: `At force three you hear leaves, at seven walking gets difficult, at eleven two people
          hold on to the music stands. After the interval comes a dead calm, the hardest piece of
          the evening.`,
        programme: [
          'Rosalind Terhoeven: Beaufort, thirteen pieces for eight cellos',
          'Caspar Wendtland: Dead Calm',
        ],
        press: { quote: 'Keep your coat on.', source: 'Alsterecho' },
      },
      cast: [
        ['Ensemble Achtern', 'Celli', 'Cellos'],
        ['Dörte Quandt-Silva', 'Wetterbericht', 'Weather forecast'],
      ],
    },
    {
      id: 1102,
      genre: 'concert',
      from: 6,
      on: ['Sun'],
      evenings: 6,
      returns: true,
      parts: [65],
      prices: [19],
      de: {
        title: 'Elf Uhr, Klavier',
        subtitle: 'Sonntagsmatinee mit Joon Feddersen',
        teaser: `Ein Flügel, ein Pianist, Kaffee bis zum ersten Ton. Joon Feddersen spielt jeden
          Sonntag ein Stück, das er noch nie öffentlich gespielt hat.`,
        text: `Manchmal verspielt er sich, dann erzählt er, wo, und beginnt noch einmal. Gerade
          deswegen ist die Reihe seit drei Jahren die bestbesuchte des Hauses. Das Programm hängt ab
          neun Uhr an der Tür.`,
      },
      en: {
        title: 'Eleven O’Clock, Piano',
        subtitle: 'Sunday matinee with Joon Feddersen',
        teaser: `One grand piano, one pianist, coffee until the first note. Every Sunday Joon
          Feddersen plays a piece he has never played in public.`,
        text: `Sometimes he slips, tells you where, and starts again. That is exactly why the series
          has been the best attended of the house for three years. The programme is on the door from
          nine o’clock.`,
      },
      cast: [['Joon Feddersen', 'Klavier', 'Piano']],
    },
    {
      id: 1103,
      genre: 'jazz',
      from: 0,
      on: ['Tue', 'Thu', 'Sat'],
      evenings: 8,
      demand: 'high',
      parts: [50, 20, 55],
      de: {
        title: 'Teer & Trompeten',
        subtitle: 'Die Hafenbigband',
        teaser: `Siebzehn Leute, von denen sechs tagsüber Container fahren. Ihr Satz ist so präzise,
          weil sie Laden und Löschen gewohnt sind.`,
        text: `Bandleaderin Wiebke Osei-Brandt schreibt alle Arrangements selbst und sagt sie mit
          dem Megafon an. Zur Zugabe tutet draußen meist ein Schiff, angeblich zufällig, immer in
          der richtigen Tonart.`,
        press: { quote: 'Vierzig Tonnen Swing, sauber gestapelt.', source: 'Tonspur' },
      },
      en: {
        title: 'Tar & Trumpets',
        subtitle: 'The harbour big band',
        teaser: `Seventeen people, six of whom move containers during the day. Their section work is
          so precise because they are used to loading and unloading.`,
        text: `Bandleader Wiebke Osei-Brandt writes all the arrangements herself and announces them
          by megaphone. During the encore a ship usually sounds its horn outside, supposedly by
          chance, always in the right key.`,
        press: { quote: 'Forty tonnes of swing, neatly stacked.', source: 'Tonspur' },
      },
      cast: [
        ['Wiebke Osei-Brandt', 'Leitung und Megafon', 'Leader and megaphone'],
        ['Die Hafenbigband', 'Bigband', 'Big band'],
      ],
    },
    {
      id: 1104,
      genre: 'ballet',
      tags: ['wordless'],
      from: 21,
      on: ['Wed', 'Fri', 'Sat'],
      evenings: 5,
      parts: [75],
      age: 10,
      de: {
        title: 'Strömung',
        subtitle: 'Gastspiel des Tanzhauses Nord',
        teaser: `Zwölf Tänzerinnen und Tänzer überqueren die Bühne und kommen nie dort an, wo sie
          hinwollten. Die meisten finden das am Ende besser.`,
        text: `Mieke Torvaldsen hat die Choreografie auf einer Fähre begonnen und auf derselben
          Fähre beendet, vier Jahre später. Der Boden ist um drei Grad geneigt. Man sieht es nicht,
          aber man sieht, was es mit den Menschen macht.`,
      },
      en: {
        title: 'Current',
        subtitle: 'Tanzhaus Nord on tour',
        teaser: `Twelve dancers cross the stage and never arrive where they meant to. By the end
          most of them prefer it.`,
        text: `Mieke Torvaldsen began the choreography on a ferry and finished it on the same ferry,
          four years later. The floor tilts by three degrees. You cannot see it, but you can see
          what it does to people.`,
      },
      cast: [
        ['Kompanie Tanzhaus Nord', 'Tanz', 'Dance'],
        ['Mieke Torvaldsen', 'Choreografie', 'Choreography'],
      ],
    },
    {
      id: 1105,
      genre: 'concert',
      tags: ['firstEver'],
      from: 26,
      on: ['Fri', 'Sat'],
      evenings: 4,
      isPremiere: true,
      parts: [70],
      de: {
        title: 'Nachruf auf ein Faxgerät',
        subtitle: 'Kammermusik mit Papiereinzug',
        teaser: `Vier Streicher nehmen Abschied von einem Kollegen, der dreißig Jahre lang den Ton
          angegeben hat. Er spielt ein letztes Mal selbst.`,
        text: `Rosalind Terhoeven hat die Noten so geschrieben, wie sie früher ankamen: Seite drei
          fehlt, Seite vier ist schwarz. Das Publikum kann während des Konzerts ein Fax schicken.
          Die Nummer steht auf dem Ticket, die Antwort im Programm.`,
      },
      en: {
        title: 'Obituary for a Fax Machine',
        subtitle: 'Chamber music with a paper feed',
        teaser: `Four string players say goodbye to a colleague who set the tone for thirty years.
          He plays one last time himself.`,
        text: `Rosalind Terhoeven wrote the score the way it used to arrive: page three is missing,
          page four is black. You may send a fax during the concert. The number is on your ticket,
          the answer in the programme.`,
      },
      cast: [
        ['Ensemble Achtern', 'Streichquartett', 'String quartet'],
        ['Rosalind Terhoeven', 'Komposition', 'Composer'],
      ],
    },
  ],
};
