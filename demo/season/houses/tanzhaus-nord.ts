/*
 * Supplies one dance house and its five productions as plain data, with nothing computed here.
 * Facts that hold in either language, such as prices, weekdays and ages, stand once, while the
 * wording stands twice, under `de` and `en`. The house sets the general values, and a production
 * refers to them or replaces them: its `on` days point to the house's `starts`, and its own
 * `prices` stand in for the house's list. A text changed in one language needs its twin changed as
 * well, because nothing here links the two.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Production ids are the house id times one hundred plus a running number, so house 5 counts from
 * 501 to 505. Days in an `on` list need a time in `starts`: 502 plays on Fri and Sun, for which
 * the house gives 20:00 and 17:00, while Mon and Tue have none. `from` is a small number and not a
 * calendar date, and the productions are not sorted by it. A cast entry with two strings, like
 * 'Solo', has one role text for both languages; a third string is the English one. `position` puts
 * latitude before longitude.
 */
export const tanzhausNord: House = {
  id: 5,
  name: 'Tanzhaus Nord',
  region: BERLIN,
  address: 'Weberei 22, 13347 Berlin',
  position: [52.5497, 13.3655],
  phone: '+49 30 23125 505',
  email: 'kasse@tanzhaus-nord.example',
  starts: { Wed: '20:00', Thu: '20:00', Fri: '20:00', Sat: '20:00', Sun: '17:00' },
  prices: [46, 36, 24],
  de: {
    teaser: `Eine Kompanie mit achtzehn Tänzerinnen und Tänzern, ein Boden aus Eiche und kein
      Vorhang. Was hier geprobt wird, sieht man durch die Fenster.`,
    text: `In der ehemaligen Weberei geht es immer noch um Fäden, sagt Leiterin Solveig Antonow, nur
      dass sie jetzt zwischen Menschen gespannt sind. Jeden ersten Sonntag im Monat ist der Saal für
      alle offen, Turnschuhe genügen.`,
  },
  en: {
    teaser: `A company of eighteen dancers, an oak floor and no curtain. You can watch the
      rehearsals through the windows.`,
    text: `The former weaving mill still deals in threads, says director Solveig Antonow, only now
      they are strung between people. On the first Sunday of the month the studio is open to
      everyone; trainers will do.`,
  },
  productions: [
    {
      id: 501,
      genre: 'ballet',
      tags: ['wordless'],
      from: 6,
      on: ['Thu', 'Sat'],
      evenings: 6,
      parts: [70],
      age: 8,
      de: {
        title: 'Dreihundert Stare',
        subtitle: 'Choreografie von Solveig Antonow',
        teaser: `Achtzehn Menschen tanzen einen Schwarm. Niemand führt, niemand stößt an, und doch
          biegen alle im selben Moment ab.`,
        text: `Die Regeln hat Solveig Antonow einer Vogelkundlerin abgeschaut: Halte Abstand, halte
          die Richtung, bleib bei Deinen sieben Nächsten. Mehr ist nicht verabredet, deshalb sieht
          jeder Abend anders aus. Musik für vier Celli und einen Ventilator.`,
        press: {
          quote: 'Man möchte aufstehen und mitfliegen.',
          source: 'Der Zwischenakt',
        },
      },
      en: {
        title: 'Three Hundred Starlings',
        subtitle: 'Choreography by Solveig Antonow',
        teaser: `Eighteen people dance a murmuration. No one leads, no one collides, and yet they
          all turn at the same moment.`,
        text: `Solveig Antonow borrowed the rules from an ornithologist: keep your distance, keep
          your heading, stay with your nearest seven. Nothing else is agreed, so no two evenings
          look alike. Music for four cellos and an electric fan.`,
        press: { quote: 'You want to get up and fly along.', source: 'Der Zwischenakt' },
      },
      cast: [
        ['Kompanie Tanzhaus Nord', 'Tanz', 'Dance'],
        ['Solveig Antonow', 'Choreografie', 'Choreography'],
        ['Quartett Halmstein', 'Musik', 'Music'],
      ],
    },
    {
      id: 502,
      genre: 'ballet',
      tags: ['wordless'],
      from: 13,
      on: ['Fri', 'Sun'],
      evenings: 5,
      returns: true,
      parts: [40, 20, 35],
      age: 10,
      de: {
        title: 'Das Gewicht der Ärmel',
        subtitle: 'Zweiteiliger Abend von Teo Marchetti-Lund',
        teaser: `Im ersten Teil tragen alle zu große Mäntel, im zweiten tragen die Mäntel sie. Ein
          Stück über das, was man von den Eltern erbt.`,
        text: `Die Kostümwerkstatt hat vierzig getragene Wintermäntel gesammelt; in manchen steckten
          noch Fahrscheine. Teo Marchetti-Lund lässt seine Tänzer darin verschwinden, ringen,
          schlafen. Wer selbst einen Mantel abgeben mag: Die Garderobe sammelt weiter.`,
      },
      en: {
        title: 'The Weight of Sleeves',
        subtitle: 'An evening in two parts by Teo Marchetti-Lund',
        teaser: `In part one everybody wears a coat that is too big; in part two the coats wear
          them. A piece about what we inherit from our parents.`,
        text: `The costume workshop collected forty old winter coats; some still had tickets in
          their pockets. Teo Marchetti-Lund makes his dancers vanish in them, wrestle, sleep. If you
          have a coat to spare, the cloakroom is still collecting.`,
      },
      cast: [
        ['Inka Solberg-Diaz', 'Solo'],
        ['Jaro Winterhall', 'Solo'],
        ['Teo Marchetti-Lund', 'Choreografie', 'Choreography'],
      ],
    },
    {
      id: 503,
      genre: 'ballet',
      tags: ['wordless'],
      from: 0,
      on: ['Wed', 'Fri', 'Sat'],
      evenings: 11,
      parts: [80],
      age: 8,
      de: {
        title: 'Salz und Seide',
        subtitle: 'Tanzstück für zehn Körper und ein Tuch',
        teaser: `Sechzig Meter Seide, zwei Tonnen Salz, zehn Tänzerinnen und Tänzer. Am Anfang ist
          der Boden weiß, am Ende liest man darauf, was geschehen ist.`,
        text: `Inka Solberg-Diaz und Jaro Winterhall tanzen eine Begegnung auf einer alten
          Handelsstraße: Sie bringt, was schwer ist, er, was leicht ist, und keiner will tauschen.
          Nach der Vorstellung bleiben die Spuren zehn Minuten lang liegen. Man darf sie ansehen,
          aber nicht betreten.`,
        press: {
          quote: 'So leise, dass man das Salz unter den Sohlen hört.',
          source: 'Kanalzeitung',
        },
      },
      en: {
        title: 'Salt and Silk',
        subtitle: 'A dance for ten bodies and one cloth',
        teaser: `Sixty metres of silk, two tonnes of salt, ten dancers. At the beginning the floor
          is white; at the end you can read in it what has happened.`,
        text: `Inka Solberg-Diaz and Jaro Winterhall dance an encounter on an old trade route: she
          brings what is heavy, he brings what is light, and neither wants to trade. The tracks stay
          on the floor for ten minutes after the performance. You may look at them, but please do
          not walk on them.`,
        press: {
          quote: 'So quiet that you hear the salt under their soles.',
          source: 'Kanalzeitung',
        },
      },
      cast: [
        ['Inka Solberg-Diaz', 'Salz', 'Salt'],
        ['Jaro Winterhall', 'Seide', 'Silk'],
        ['Kompanie Tanzhaus Nord', 'Tanz', 'Dance'],
        ['Solveig Antonow', 'Choreografie', 'Choreography'],
      ],
    },
    {
      id: 504,
      genre: 'ballet',
      from: 33,
      on: ['Thu', 'Fri', 'Sat'],
      evenings: 7,
      isPremiere: true,
      parts: [65],
      age: 12,
      de: {
        title: 'Takt 9',
        subtitle: 'Ein Fehler in Wiederholung',
        teaser: `In Takt 9 tritt jemand auf den falschen Fuß. Die Kompanie beschließt, das ab jetzt
          richtig zu finden.`,
        text: `Aus einem Probenunfall hat Solveig Antonow ein ganzes Stück entwickelt. Der Stolperer
          wandert durch die Reihen, wird Sprung, Drehung, Gesellschaftstanz. Für Menschen, die gern
          tanzen würden und immer am selben Schritt scheitern.`,
      },
      en: {
        title: 'Bar 9',
        subtitle: 'A mistake, repeated',
        teaser: `In bar 9 somebody steps off on the wrong foot. The company decides that from now on
          this is right.`,
        text: `Solveig Antonow has made an accident in rehearsal into an entire piece. The stumble
          wanders through the ranks and becomes a leap, a turn, a ballroom dance. For everyone who
          would love to dance and always fails at the same step.`,
      },
      cast: [
        ['Kompanie Tanzhaus Nord', 'Tanz', 'Dance'],
        ['Solveig Antonow', 'Choreografie', 'Choreography'],
        ['Lotte Seifarth', 'Schlagzeug', 'Drums'],
      ],
    },
    {
      id: 505,
      genre: 'ballet',
      from: 8,
      on: ['Sun'],
      evenings: 5,
      parts: [55],
      age: 4,
      prices: [14],
      de: {
        title: 'Schuhe aus, los!',
        subtitle: 'Tanz zum Zuschauen und Aufspringen',
        teaser: `Zwei Tänzer suchen den leisesten Schritt der Welt. Das Publikum sitzt auf dem Boden
          und hilft ihnen dabei, so leise es kann.`,
        text: `Eine halbe Stunde wird getanzt, danach tanzen alle. Socken mit Noppen gibt es am
          Eingang zum Leihen. Großeltern bekommen Stühle, wenn sie wollen; die meisten wollen nicht.`,
      },
      en: {
        title: 'Shoes Off!',
        subtitle: 'Dance to watch and to join',
        teaser: `Two dancers are looking for the quietest step in the world. The audience sits on
          the floor and helps, as quietly as it can.`,
        text: `There is half an hour of dance, and then everybody dances. You can borrow grip socks
          at the door. Grandparents get chairs if they like; most of them do not like.`,
      },
      cast: [
        ['Jaro Winterhall', 'Tanz', 'Dance'],
        ['Mieke Torvaldsen', 'Tanz', 'Dance'],
      ],
    },
  ],
};
