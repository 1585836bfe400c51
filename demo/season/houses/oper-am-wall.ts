/*
 * Describes an opera house and its repertoire as one typed literal, with no functions and no
 * logic. Data that holds for the whole house stands at the top, and the `productions` list below
 * it carries what differs from piece to piece. A production names weekdays but no clock times, so
 * its start comes from looking up each day in `starts` of the same object. Optional fields such as
 * `tags`, `demand`, `press`, `age` and `programme` are left out where they don't apply, so a
 * reader of this data has to cope with their absence.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * A start time can differ by day within one run: 101 plays Tue, Thu and Sun, which gives 19:30,
 * 19:30 and 18:00. `from` is a plain number, not a date, and the list isn't sorted by it.
 * Production 103 has one price, [42], against five for the house, so code can't assume a fixed
 * number of levels. `isPremiere` and the 'firstEver' tag are separate: 102 has the first alone,
 * 105 has both. Cast rows drop the third entry where one wording serves both languages, as with
 * 'Tenor'. The codes quoted in the 102 texts appear in both languages and must be spelled alike.
 */
export const operAmWall: House = {
  id: 1,
  name: 'Oper am Wall',
  region: BERLIN,
  address: 'Am Wall 3, 10179 Berlin',
  position: [52.5121, 13.4107],
  phone: '+49 30 23125 101',
  email: 'kasse@oper-am-wall.example',
  starts: { Tue: '19:30', Wed: '19:30', Thu: '19:30', Fri: '19:30', Sat: '19:30', Sun: '18:00' },
  prices: [88, 64, 46, 32, 18],
  de: {
    teaser: `Das größte Haus der Stadt für die größten Gefühle: neun Premieren im Jahr, ein eigenes
      Orchester und ein Chor, der auch spielen kann.`,
    text: `Gebaut wurde die Oper 1908 als Markthalle. Im Parkett stand der Fisch, im ersten Rang das
      Geflügel, und bei feuchtem Wetter behaupten die Bläser bis heute, man rieche beides. Übertitel
      laufen bei jeder Vorstellung auf Deutsch und Englisch.`,
  },
  en: {
    teaser: `The city’s largest house for the largest emotions: nine premieres a year, an orchestra
      of its own and a chorus that can act.`,
    text: `The opera was built in 1908 as a market hall. Fish was sold where the stalls are, poultry
      in the dress circle, and in damp weather the brass players insist they can still smell both.
      Surtitles run in German and English at every performance.`,
  },
  productions: [
    {
      id: 101,
      genre: 'opera',
      tags: ['surtitles'],
      from: 0,
      on: ['Tue', 'Thu', 'Sun'],
      evenings: 8,
      parts: [65, 25, 55],
      age: 10,
      de: {
        title: 'Der gläserne Admiral',
        subtitle: 'Komische Oper in zwei Akten von Anselm Rieper',
        teaser: `Admiral von Trothen hält sich für eine Karaffe. Sein Hof spielt mit, denn wen man
          nicht anfassen darf, dem muss man auch nicht die Hand geben.`,
        text: `Eine Verwechslungskomödie, in der niemand verwechselt wird: Alle wissen alles, und
          keiner darf es sagen. Riepers Partitur klingt wie eine Spieluhr, die jemand zu fest
          aufgezogen hat. Im dritten Jahr auf dem Spielplan geht im Finale noch immer nur eine
          einzige Vase zu Bruch. Meistens. Freunde des Hauses zahlen den Mitgliederpreis: Im
          Warenkorb steht dann, wer kommt. Jonas Winter (jonas.winter@demo.test) ist schon Mitglied
          und geht gern mit.`,
        press: { quote: 'Zwei Stunden Unsinn von höchster Präzision.', source: 'Kanalzeitung' },
      },
      en: {
        title: 'The Glass Admiral',
        subtitle: 'Comic opera in two acts by Anselm Rieper',
        teaser: `Admiral von Trothen believes he is a decanter. His court plays along: a man who
          must not be touched need not be shaken by the hand.`,
        text: `A comedy of errors in which nobody errs: everyone knows everything, and no one may
          say it. Rieper’s score sounds like a music box wound one turn too far. In its third year
          in the repertoire, the finale still breaks only one vase. Usually. Friends of the house
          pay the members’ price: the cart then asks who is coming. Jonas Winter
          (jonas.winter@demo.test) is a member already and likes to come along.`,
        press: { quote: 'Two hours of nonsense, cut like a diamond.', source: 'Kanalzeitung' },
      },
      cast: [
        ['Bastian Orlow', 'Admiral von Trothen'],
        ['Yuna Calderis', 'Komtesse Milla', 'Countess Milla'],
        ['Marek Tolvan', 'Glaser Pitt', 'Pitt, a glazier'],
        ['Annelore Quist', 'Die Schwiegermutter', 'The mother-in-law'],
        ['Carlotta Wendeling', 'Musikalische Leitung', 'Conductor'],
        ['Jorin Halbach', 'Regie', 'Director'],
      ],
    },
    {
      id: 102,
      genre: 'opera',
      tags: ['surtitles'],
      // After any weekend that the home tab shows, so that it stands there once.
      from: 8,
      on: ['Wed', 'Fri', 'Sat'],
      evenings: 10,
      isPremiere: true,
      parts: [70, 25, 65],
      age: 12,
      de: {
        title: 'Die Mondfischer',
        subtitle: 'Oper in drei Akten von Ida Falkenrath',
        teaser: `In Jorunshavn fischt man bei Neumond, und zwar nach Licht. Als die Netze leer
          bleiben, rudert die Wirtstochter Alma allein hinaus, um den Mond zur Rede zu stellen.`,
        text: `Ida Falkenrath hat ihre erste abendfüllende Oper für dieses Haus geschrieben. Ihr
          Meer liegt im Orchestergraben: Bassklarinetten und gestrichene Gongs, darüber ein Chor,
          der Seemannsknoten in Kanons verwandelt. Thea Morgenroth inszeniert auf einer Bühne, die
          zweimal am Abend tatsächlich unter Wasser steht. Einführung 45 Minuten vor Beginn im
          Rangfoyer. Wer zu dritt kommt, findet im Warenkorb ein günstigeres Angebot. Der Code
          ZUGABE aus dem Programmheft senkt den Preis, DANKE25 ist ein Gutschein, und mit REF-JONNA
          lädt Jonna neue Gäste ein. MITTWOCH gilt nur mittwochs, und VERGRIFFEN kam schon immer zu
          spät.`,
      },
      en: {
        title: 'The Moon Fishers',
        subtitle: 'Opera in three acts by Ida Falkenrath',
        teaser: `In Jorunshavn people fish at new moon, and what they fish for is light. When the
          nets stay empty, the innkeeper’s daughter Alma rows out alone to have a word with the
          moon.`,
        text: `Ida Falkenrath wrote her first full-length opera for this house. Her sea lies in the
          pit: bass clarinets and bowed gongs, and above them a chorus that turns sailors’ knots
          into canons. Thea Morgenroth directs on a stage that really is flooded, twice a night.
          Introductory talk 45 minutes before curtain-up in the circle foyer. Come as three and the
          cart has a cheaper offer. The code ZUGABE from the programme lowers the price, DANKE25 is a
          voucher, and with REF-JONNA Jonna invites new guests. MITTWOCH is for Wednesdays only, and
          VERGRIFFEN has always come too late.`,
      },
      cast: [
        ['Lioba Sternau', 'Alma'],
        ['Marek Tolvan', 'Der Mond', 'The Moon'],
        ['Annelore Quist', 'Die Wirtin', 'The innkeeper'],
        ['Bastian Orlow', 'Der alte Fischer', 'The old fisherman'],
        ['Carlotta Wendeling', 'Musikalische Leitung', 'Conductor'],
        ['Thea Morgenroth', 'Regie', 'Director'],
        ['Ida Falkenrath', 'Komposition', 'Composer'],
      ],
    },
    {
      id: 103,
      genre: 'opera',
      tags: ['surtitles'],
      from: 4,
      on: ['Tue', 'Wed'],
      evenings: 6,
      demand: 'soldOut',
      parts: [85],
      age: 14,
      prices: [42],
      de: {
        title: 'Aufzug außer Betrieb',
        subtitle: 'Kammeroper für drei Stimmen von Nora Elmsfeld',
        teaser: `In der Neujahrsnacht bleiben drei Fremde zwischen dem vierten und dem fünften Stock
          stecken. Eine singt, um ruhig zu bleiben. Die anderen beiden erkennen das Lied.`,
        text: `Gespielt wird auf vier Quadratmetern, das Publikum sitzt im Kreis auf der
          Hinterbühne. Nora Elmsfeld komponiert mit dem, was ein Aufzug hergibt: Seilen, einer
          Notklingel, dem Summen der Lampe. Nach Beginn ist kein Einlass möglich, die Tür klemmt
          wirklich.`,
        press: {
          quote: 'Man verlässt den Saal und nimmt die Treppe.',
          source: 'Der Zwischenakt',
        },
      },
      en: {
        title: 'Lift Out of Order',
        subtitle: 'Chamber opera for three voices by Nora Elmsfeld',
        teaser: `On New Year’s Eve three strangers get stuck between the fourth and fifth floors.
          One sings to stay calm. The other two know the song.`,
        text: `It is played on four square metres, with the audience in a circle on the rear stage.
          Nora Elmsfeld composes with what a lift has to offer: cables, an emergency bell, the hum
          of the lamp. No latecomers, because the door really does jam.`,
        press: { quote: 'You leave the hall and take the stairs.', source: 'Der Zwischenakt' },
      },
      cast: [
        ['Yuna Calderis', 'Die Frau mit dem Koffer', 'The woman with the suitcase'],
        ['Emil Rautenfeld', 'Der Hausmeister', 'The caretaker'],
        ['Marek Tolvan', 'Der Gast', 'The guest'],
        ['Nora Elmsfeld', 'Komposition und Leitung', 'Composer and conductor'],
      ],
    },
    {
      id: 104,
      genre: 'opera',
      tags: ['surtitles', 'described'],
      from: 24,
      on: ['Thu', 'Sat', 'Sun'],
      evenings: 7,
      parts: [80, 30, 75],
      age: 14,
      de: {
        title: 'Die Schwestern vom Salzhof',
        subtitle: 'Große Oper in vier Bildern von Leontine Harbeck',
        teaser: `Zwei Schwestern erben ein Bergwerk und ein Versprechen. Das Bergwerk ist leer, das
          Versprechen nicht zu halten, und im Tal weiß man beides seit Jahren.`,
        text: `Leontine Harbeck schrieb das Werk mit dreiundzwanzig und hörte es nie. Die
          Handschrift lag in einem Notenschrank unseres Hauses, zwischen Marschmusik und Rechnungen.
          Emil Rautenfeld singt den Steiger, der im dritten Bild zwölf Minuten lang schweigt und
          dabei die Oper an sich reißt.`,
        press: {
          quote: 'Ein Fund, für den man das Wort Fund neu erfinden möchte.',
          source: 'Morgenpult',
        },
      },
      en: {
        title: 'The Sisters of Salzhof',
        subtitle: 'Grand opera in four scenes by Leontine Harbeck',
        teaser: `Two sisters inherit a mine and a promise. The mine is empty, the promise cannot be
          kept, and the valley has known both for years.`,
        text: `Leontine Harbeck wrote the piece at twenty-three and never heard it. The manuscript
          lay in a music cupboard of this house, between marches and invoices. Emil Rautenfeld sings
          the foreman, who says nothing for twelve minutes of the third scene and walks off with the
          opera.`,
        press: {
          quote: 'A discovery that makes you want a new word for discovery.',
          source: 'Morgenpult',
        },
      },
      cast: [
        ['Lioba Sternau', 'Gesine'],
        ['Annelore Quist', 'Wiebke'],
        ['Emil Rautenfeld', 'Der Steiger', 'The foreman'],
        ['Carlotta Wendeling', 'Musikalische Leitung', 'Conductor'],
        ['Jorin Halbach', 'Regie', 'Director'],
      ],
    },
    {
      id: 105,
      genre: 'opera',
      tags: ['firstEver', 'surtitles'],
      from: 52,
      on: ['Wed', 'Fri', 'Sun'],
      evenings: 7,
      isPremiere: true,
      saleFrom: 9,
      parts: [100],
      age: 12,
      de: {
        title: 'Nachtzug nach Orlenau',
        subtitle: 'Oper mit sechs Haltestellen von Tilda Wohlleben',
        teaser: `Der letzte Zug hält heute überall, auch dort, wo es keinen Bahnhof gibt. An jeder
          Station steigt jemand ein, den die Schaffnerin schon einmal verabschiedet hat.`,
        text: `Tilda Wohlleben fuhr für dieses Stück ein Jahr lang Nachtzug, mit Notizbuch und
          schlechtem Kaffee. Ihre Musik beschleunigt kaum merklich von der ersten bis zur letzten
          Minute. Wer mit dem Fuß mitwippt, wird am Ende außer Atem sein.`,
      },
      en: {
        title: 'Night Train to Orlenau',
        subtitle: 'Opera in six stops by Tilda Wohlleben',
        teaser: `Tonight the last train stops everywhere, even where there is no station. At each
          halt somebody boards to whom the guard has already said goodbye.`,
        text: `Tilda Wohlleben spent a year on night trains for this piece, with a notebook and bad
          coffee. Her music gathers speed, barely noticeably, from the first minute to the last. Tap
          your foot along and you will be out of breath by the end.`,
      },
      cast: [
        ['Annelore Quist', 'Die Schaffnerin', 'The guard'],
        ['Yuna Calderis', 'Die Braut von Gleis 3', 'The bride on platform 3'],
        ['Bastian Orlow', 'Der Mann ohne Fahrkarte', 'The man without a ticket'],
        ['Tilda Wohlleben', 'Komposition', 'Composer'],
        ['Thea Morgenroth', 'Regie', 'Director'],
      ],
    },
    {
      id: 106,
      genre: 'concert',
      from: 16,
      on: ['Sun'],
      evenings: 2,
      returns: true,
      parts: [50, 25, 45],
      de: {
        title: 'Große Partien, kleine Lügen',
        subtitle: 'Galaabend des Ensembles',
        teaser: `Sechs Stimmen singen die Arien, die sie offiziell nie singen würden. Zwischendurch
          erzählen sie, warum.`,
        text: `Einmal im Jahr darf das Ensemble sein Programm selbst bestimmen. Der Bass nimmt sich
          die Sopranarie vor, die Souffleuse bekommt ihren Auftritt, und das Orchester stimmt über
          die Zugabe ab. Der Erlös geht an den Nachwuchs des Opernchors.`,
        programme: [
          'Anselm Rieper: Ouvertüre zu „Der gläserne Admiral“',
          'Leontine Harbeck: Szene des Steigers',
          'Ida Falkenrath: Almas Lied vom Wasser',
          'Dazu fünf Arien, die erst am Abend verraten werden',
        ],
      },
      en: {
        title: 'Great Roles, Little Lies',
        subtitle: 'A gala with the ensemble',
        teaser: `Six voices sing the arias they would officially never sing. In between they tell
          you why.`,
        text: `Once a year the ensemble chooses its own programme. The bass tries the soprano aria,
          the prompter gets her entrance, and the orchestra votes on the encore. All proceeds go to
          the young singers of the opera chorus.`,
        programme: [
          'Anselm Rieper: Overture to “The Glass Admiral”',
          'Leontine Harbeck: The foreman’s scene',
          'Ida Falkenrath: Alma’s song of the water',
          'And five arias that stay a secret until the evening',
        ],
      },
      cast: [
        ['Lioba Sternau', 'Sopran', 'Soprano'],
        ['Yuna Calderis', 'Sopran', 'Soprano'],
        ['Annelore Quist', 'Mezzosopran', 'Mezzo-soprano'],
        ['Marek Tolvan', 'Tenor'],
        ['Emil Rautenfeld', 'Bariton', 'Baritone'],
        ['Bastian Orlow', 'Bass'],
      ],
    },
  ],
};
