/*
 * Describes a small Berlin jazz club and its six productions, which share one set of start times
 * and two price levels. The productions are listed by id and not by `from`, whose values run 4, 0,
 * 10, 17, 2, 31, so code that needs them in order of `from` has to sort them itself. The backtick
 * strings span several source lines and keep the line breaks and indentation between them. That
 * does no harm where white space is collapsed, as in ordinary HTML text, but it shows up in plain
 * text and in exact string comparisons.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Free seating does not remove the price levels: the text lets guests choose among the tables of
 * their category, so `prices` still has two entries. Production 405 lists a single price of 0.
 * Zero is falsy in JavaScript, so a truthiness test on that number would confuse a free evening
 * with a missing price. `evenings` need not be a multiple of the weekdays in `on`: 404 has 5
 * evenings over Wed and Thu, so one weekday comes up more often than the other. `parts` has one
 * entry or three; 402 adds up to 50 + 25 + 50 = 125.
 */
export const clubKolonnade: House = {
  id: 4,
  name: 'Club Kolonnade',
  region: BERLIN,
  address: 'Säulengang 7, 10623 Berlin',
  position: [52.5073, 13.3301],
  phone: '+49 30 23125 404',
  email: 'hallo@club-kolonnade.example',
  starts: { Tue: '21:00', Wed: '21:00', Thu: '21:00', Fri: '21:00', Sat: '21:00', Sun: '19:00' },
  prices: [34, 24],
  booking: 'freeSeating',
  de: {
    teaser: `Neunzig Plätze, ein Flügel und die niedrigste Decke der Stadt. Wer hier Trompete
      spielt, tut es mit Rücksicht.`,
    text: `Unter den Kolonnaden am alten Bahnhof wird seit 1961 Jazz gespielt, erst heimlich, dann
      regelmäßig. Die kleine Küche schließt mit dem ersten Stück und öffnet in der Pause. Freie
      Platzwahl an den Tischen Deiner Kategorie.`,
  },
  en: {
    teaser: `Ninety seats, one grand piano and the lowest ceiling in town. If you play the trumpet
      here, you do it with consideration.`,
    text: `There has been jazz under the colonnade by the old station since 1961, at first in
      secret, then regularly. The small kitchen closes with the first tune and opens again in the
      interval. Sit where you like among the tables of your category.`,
  },
  productions: [
    {
      id: 401,
      genre: 'jazz',
      from: 4,
      on: ['Wed'],
      evenings: 4,
      parts: [45, 20, 45],
      de: {
        title: 'Trio Querlicht',
        subtitle: 'Klavier, Bass und eine Schreibmaschine',
        teaser: `Das Trio Querlicht ersetzt das Schlagzeug durch eine Reiseschreibmaschine von 1954.
          Am Ende des Abends bekommt jemand das Getippte.`,
        text: `Malte Oertzen und Ravi Sandmann spielen seit der Schulzeit zusammen, Ilka Tremp kam
          vor drei Jahren dazu, weil ihr Büro über dem Proberaum lag. Ihre Stücke sind knapp,
          trocken und enden, wenn das Glöckchen klingelt.`,
        press: { quote: 'Swing mit Zeilenschaltung.', source: 'Tonspur' },
      },
      en: {
        title: 'Trio Querlicht',
        subtitle: 'Piano, bass and a typewriter',
        teaser: `Trio Querlicht has replaced the drums with a portable typewriter from 1954. At the
          end of the evening somebody gets to keep the page.`,
        text: `Malte Oertzen and Ravi Sandmann have played together since school; Ilka Tremp joined
          three years ago because her office was above their rehearsal room. Their pieces are brief
          and dry, and they end when the little bell rings.`,
        press: { quote: 'Swing with a carriage return.', source: 'Tonspur' },
      },
      cast: [
        ['Malte Oertzen', 'Klavier', 'Piano'],
        ['Ravi Sandmann', 'Kontrabass', 'Double bass'],
        ['Ilka Tremp', 'Schreibmaschine', 'Typewriter'],
      ],
    },
    {
      id: 402,
      genre: 'jazz',
      from: 0,
      on: ['Thu', 'Fri', 'Sat'],
      evenings: 12,
      demand: 'high',
      parts: [50, 25, 50],
      de: {
        title: 'Blaue Stunde',
        subtitle: 'Odile Marwitz und die Hausband',
        teaser: `Odile Marwitz singt die Lieder, die man auf dem Heimweg summt und am nächsten
          Morgen nicht mehr findet. Die Hausband spielt so leise, dass man das Eis im Glas hört.`,
        text: `Begonnen hat die Reihe als Vertretung für eine erkrankte Band. Das war vor neun
          Jahren. Feste Programme gibt es nicht, aber ein Wunschzettel liegt auf jedem Tisch, und
          Odile Marwitz liest auch die unleserlichen vor.`,
        press: {
          quote: 'Man bestellt noch etwas, nur um bleiben zu dürfen.',
          source: 'Tonspur',
        },
      },
      en: {
        title: 'Blue Hour',
        subtitle: 'Odile Marwitz and the house band',
        teaser: `Odile Marwitz sings the songs you hum on the way home and cannot find the next
          morning. The house band plays so softly that you hear the ice in your glass.`,
        text: `The series began as a stand-in for a band that was ill. That was nine years ago.
          There is no fixed programme, but there is a request slip on every table, and Odile Marwitz
          reads out even the illegible ones.`,
        press: { quote: 'You order another drink just to be allowed to stay.', source: 'Tonspur' },
      },
      cast: [
        ['Odile Marwitz', 'Gesang', 'Vocals'],
        ['Benno Achterkamp', 'Klavier', 'Piano'],
        ['Ravi Sandmann', 'Kontrabass', 'Double bass'],
        ['Lotte Seifarth', 'Schlagzeug', 'Drums'],
      ],
    },
    {
      id: 403,
      genre: 'jazz',
      from: 10,
      on: ['Tue', 'Sun'],
      evenings: 4,
      parts: [70],
      de: {
        title: 'Kupfer & Rauch',
        subtitle: 'Fünf Posaunen',
        teaser: `Fünf Posaunen in einem Raum für neunzig Leute: Das klingt nach einer Wette, und es
          war auch eine.`,
        text: `Cornelius Dahlhoff verlor sie und gründete das Quintett. Seither weiß man, wie
          zärtlich dieses Instrument sein kann, wenn keine Trompete danebensteht. Für die erste
          Reihe liegen Servietten bereit.`,
      },
      en: {
        title: 'Copper & Smoke',
        subtitle: 'Five trombones',
        teaser: `Five trombones in a room for ninety people: it sounds like a bet, and it was one.`,
        text: `Cornelius Dahlhoff lost it and founded the quintet. We have since learned how tender
          the instrument can be when there is no trumpet next to it. Napkins are provided for the
          front row.`,
      },
      cast: [['Cornelius Dahlhoff', 'Posaune und Leitung', 'Trombone and leader']],
    },
    {
      id: 404,
      genre: 'jazz',
      from: 17,
      on: ['Wed', 'Thu'],
      evenings: 5,
      parts: [45, 20, 50],
      de: {
        title: 'Saskia Emberton Quartett',
        subtitle: 'Stücke aus der Reinigung',
        teaser: `Saskia Emberton schreibt ihre Melodien im Waschsalon, weil die Maschinen das Tempo
          vorgeben. Das neue Programm läuft bei sechzig Grad.`,
        text: `Altsaxofon, Vibrafon, Bass und ein Schlagzeug, das hörbar schleudert. Die Ansagen
          sind kürzer als die Titel, die Titel stehen auf Waschzetteln. „Wolle, kalt“ gilt schon
          jetzt als ihr schönstes Stück.`,
        press: { quote: 'Frisch, ohne zu duften.', source: 'Tonspur' },
      },
      en: {
        title: 'Saskia Emberton Quartet',
        subtitle: 'Tunes from the launderette',
        teaser: `Saskia Emberton writes her melodies in a launderette because the machines set the
          tempo. The new programme runs at sixty degrees.`,
        text: `Alto saxophone, vibraphone, bass and a drum kit with an audible spin cycle. The
          announcements are shorter than the titles, and the titles come from washing labels. “Wool,
          Cold” is already being called her finest tune.`,
        press: { quote: 'Fresh, and free of perfume.', source: 'Tonspur' },
      },
      cast: [
        ['Saskia Emberton', 'Altsaxofon', 'Alto saxophone'],
        ['Malte Oertzen', 'Vibrafon', 'Vibraphone'],
        ['Ravi Sandmann', 'Kontrabass', 'Double bass'],
        ['Lotte Seifarth', 'Schlagzeug', 'Drums'],
      ],
    },
    {
      id: 405,
      genre: 'jazz',
      from: 2,
      on: ['Tue'],
      evenings: 8,
      returns: true,
      parts: [120],
      prices: [0],
      de: {
        title: 'Nachtschicht',
        subtitle: 'Offene Bühne mit Lotte Seifarth',
        teaser: `Instrument mitbringen, Namen auf die Tafel schreiben, warten. Wer drankommt,
          entscheidet ein Würfel.`,
        text: `Dienstags gehört die Bühne denen, die noch arbeiten waren: Krankenpflegern,
          Taxifahrerinnen, einem Notar mit Klarinette. Lotte Seifarth hält den Abend zusammen und
          hat für jeden Fall einen Blues in F dabei.`,
      },
      en: {
        title: 'Night Shift',
        subtitle: 'Open stage with Lotte Seifarth',
        teaser: `Bring an instrument, put your name on the board, wait. Dice decide who plays next.`,
        text: `On Tuesdays the stage belongs to people who come straight from work: nurses, cab
          drivers, a notary with a clarinet. Lotte Seifarth holds the evening together and keeps a
          blues in F ready for all eventualities.`,
      },
      cast: [
        ['Lotte Seifarth', 'Schlagzeug und Würfel', 'Drums and dice'],
        ['Benno Achterkamp', 'Klavier', 'Piano'],
      ],
    },
    {
      id: 406,
      genre: 'jazz',
      from: 31,
      on: ['Fri', 'Sat'],
      evenings: 6,
      parts: [50, 25, 50],
      de: {
        title: 'Orgelpunkt Mitternacht',
        subtitle: 'Hammondorgel, Schlagzeug, Ventilator',
        teaser: `Benno Achterkamp hat eine Orgel von 140 Kilo in den zweiten Stock tragen lassen. Sie
          bleibt jetzt, und er spielt, bis jemand sie wieder hinunterträgt.`,
        text: `Der Ventilator steht auf der Besetzungsliste, weil ohne ihn nach zwanzig Minuten die
          Röhren streiken. Er hat einen Solo-Einsatz in der Ballade. Wer im Parterre wohnt, kommt
          umsonst hinein.`,
      },
      en: {
        title: 'Pedal Point Midnight',
        subtitle: 'Hammond organ, drums, fan',
        teaser: `Benno Achterkamp had an organ of 140 kilos carried up to the second floor. It stays
          now, and he will play until somebody carries it down again.`,
        text: `The fan is listed in the line-up because the valves go on strike after twenty minutes
          without it. It has a solo in the ballad. If you live on the ground floor, you get in free.`,
      },
      cast: [
        ['Benno Achterkamp', 'Hammondorgel', 'Hammond organ'],
        ['Lotte Seifarth', 'Schlagzeug', 'Drums'],
      ],
    },
  ],
};
