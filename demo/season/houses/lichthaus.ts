/*
 * Declares one venue as a constant object: contact data, start times, price levels, German and
 * English texts, and the productions it plays. Nothing is computed here, apart from reading the
 * imported region while the module loads. The house level holds what productions share, and a
 * production adds its own run, days and cast. The two are linked by weekday: each day in a
 * production's `on` list is a key of `starts`, which holds the clock time. Texts sit in parallel
 * `de` and `en` blocks, so a change of content in one needs its counterpart in the other.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Days and times must stay in step: Monday and Tuesday have no entry in `starts`, so a production
 * listing them would find no time. Saturday holds two times in one string, '15:00 19:30', parted
 * by a space; production 201 lists 'Sat' and so meets both, while its 'Wed' gives just '19:30'.
 * Production ids are the house id times 100 plus a running number, 2 * 100 + 1 = 201, and follow
 * list order, whereas `from` does not (0, 20, 3, 36, 5). Productions 203 and 205 carry shorter
 * price lists of their own, with three and two levels instead of five.
 */
export const lichthaus: House = {
  id: 2,
  name: 'Lichthaus',
  region: BERLIN,
  address: 'Kesselstraße 40, 10245 Berlin',
  position: [52.5049, 13.4498],
  phone: '+49 30 23125 202',
  email: 'tickets@lichthaus.example',
  starts: { Wed: '19:30', Thu: '19:30', Fri: '19:30', Sat: '15:00 19:30', Sun: '16:00' },
  prices: [94, 76, 58, 44, 29],
  de: {
    teaser: `Musicals, die hier entstehen und hier zuerst zu sehen sind. Das Haus liefert seit 1926
      Strom, seit 2004 auf der Bühne.`,
    text: `Im alten Umspannwerk am Kesselhaus hängen 1.900 Glühbirnen, und jede einzelne lässt sich
      vom Stellwerk aus ansteuern. Im Foyer steht die letzte Turbine; wer sich traut, darf sie vor
      der Vorstellung anwerfen.`,
  },
  en: {
    teaser: `Musicals made here and seen here first. The house has supplied electricity since 1926,
      and on stage since 2004.`,
    text: `There are 1,900 light bulbs in the old substation, and the lighting desk can reach every
      single one. The last turbine stands in the foyer; if you dare, you may start it before the
      show.`,
  },
  productions: [
    {
      id: 201,
      genre: 'musical',
      from: 0,
      on: ['Wed', 'Fri', 'Sat'],
      evenings: 12,
      demand: 'high',
      parts: [75, 20, 60],
      age: 8,
      de: {
        title: 'Alles auf Anfang!',
        subtitle: 'Das Musical hinter dem Musical',
        teaser: `Elf Minuten vor der Premiere fehlen der Hauptdarsteller, das Klavier und das Ende
          des Stücks. Die Inspizientin hat einen Plan. Er ist nicht gut.`,
        text: `Das Publikum sitzt auf der falschen Seite des Vorhangs und sieht, was sonst niemand
          sieht: Umzüge in neun Sekunden, Gebete an die Nebelmaschine, eine Liebeserklärung über
          Funk. Die Songs von Piet Ahlborn haben den schönsten Ohrwurm der Spielzeit hervorgebracht.
          Er handelt von einer Sicherung.`,
        press: {
          quote: 'So laut hat man dieses Haus noch nie lachen gehört.',
          source: 'Kanalzeitung',
        },
      },
      en: {
        title: 'From the Top!',
        subtitle: 'The musical behind the musical',
        teaser: `Eleven minutes before opening night the leading man, the piano and the end of the
          play are missing. The stage manager has a plan. It is not a good one.`,
        text: `The audience sits on the wrong side of the curtain and sees what nobody else does:
          nine-second costume changes, prayers to the fog machine, a declaration of love by
          walkie-talkie. Piet Ahlborn’s songs include the catchiest tune of the season. It is about
          a fuse.`,
        press: { quote: 'This house has never laughed so loud.', source: 'Kanalzeitung' },
      },
      cast: [
        ['Rosa Tamsen', 'Inspizientin', 'Stage manager'],
        ['Kolja Brennicke', 'Zweitbesetzung', 'Understudy'],
        ['Dilara Engström', 'Souffleuse', 'Prompter'],
        ['Piet Ahlborn', 'Musik und Texte', 'Music and lyrics'],
        ['Minna Torgau', 'Regie', 'Director'],
      ],
    },
    {
      id: 202,
      genre: 'musical',
      tags: ['firstEver'],
      from: 20,
      on: ['Thu', 'Fri', 'Sat', 'Sun'],
      evenings: 14,
      returns: true,
      isPremiere: true,
      parts: [80, 20, 65],
      age: 8,
      de: {
        title: 'Das große Leuchten',
        subtitle: 'Musical von Piet Ahlborn und Minna Torgau',
        teaser: `Berlin 1926: Eine Lampenputzerin stiehlt den Strom für eine ganze Straße. Am
          nächsten Abend tanzt dort die halbe Stadt, und am übernächsten steht die Rechnung vor der
          Tür.`,
        text: `Die Geschichte hat sich in genau diesem Gebäude zugetragen, jedenfalls beinahe.
          Vierundzwanzig Darstellerinnen und Darsteller, eine Band auf der Schaltwarte und ein
          Finale, für das im Kiez kurz die Straßenlaternen flackern. Das ist mit den Stadtwerken
          abgesprochen.`,
      },
      en: {
        title: 'The Great Glow',
        subtitle: 'Musical by Piet Ahlborn and Minna Torgau',
        teaser: `Berlin, 1926: a lamp cleaner steals electricity for an entire street. The next
          night half the city is dancing there, and the night after that the bill is at the door.`,
        text: `It happened in this very building, or very nearly. Twenty-four performers, a band in
          the control room and a finale that makes the street lamps outside flicker for a moment.
          The power company has been told.`,
      },
      cast: [
        ['Dilara Engström', 'Lotte, Lampenputzerin', 'Lotte, lamp cleaner'],
        ['Kolja Brennicke', 'Ingenieur Faber', 'Faber, an engineer'],
        ['Rosa Tamsen', 'Die Direktorin', 'The director of the works'],
        ['Henno Wittstock', 'Wachtmeister Zopp', 'Constable Zopp'],
        ['Piet Ahlborn', 'Musik', 'Music'],
        ['Minna Torgau', 'Buch und Regie', 'Book and director'],
      ],
    },
    {
      id: 203,
      genre: 'musical',
      tags: ['signed'],
      from: 3,
      on: ['Thu', 'Sun'],
      evenings: 6,
      parts: [95],
      age: 10,
      prices: [58, 46, 34],
      de: {
        title: 'Kiosk Paradies',
        subtitle: 'Ein Abend mit Kleingeld, Liedern und Laufkundschaft',
        teaser: `Frau Ismet verkauft seit vierzig Jahren Zeitungen, Brausepulver und Ratschläge.
          Heute schließt sie zum letzten Mal ab, und alle kommen noch schnell vorbei.`,
        text: `Siebzehn Kundinnen und Kunden, gespielt von vier Menschen, die sich offenbar im
          Kühlregal umziehen. Zu den Liedern spielt eine Kapelle aus Akkordeon, Bass und
          Registrierkasse. Wer in der ersten Reihe sitzt, bekommt Wechselgeld.`,
        press: {
          quote: 'Warmherzig, ohne einen Löffel Zucker zu viel.',
          source: 'Morgenpult',
        },
      },
      en: {
        title: 'Paradise Kiosk',
        subtitle: 'An evening of small change, songs and passing trade',
        teaser: `For forty years Mrs Ismet has sold newspapers, sherbet and advice. Today she locks
          up for the last time, and everybody drops by.`,
        text: `Seventeen customers, played by four people who seem to change their clothes in the
          fridge. The band is an accordion, a bass and a cash register. If you sit in the front row,
          you get change.`,
        press: { quote: 'Warm-hearted, and not a spoonful too sweet.', source: 'Morgenpult' },
      },
      cast: [
        ['Selda Karaduman-Voss', 'Frau Ismet', 'Mrs Ismet'],
        ['Henno Wittstock', 'Kundschaft', 'Customers'],
        ['Rosa Tamsen', 'Kundschaft', 'Customers'],
        ['Kolja Brennicke', 'Kundschaft', 'Customers'],
      ],
    },
    {
      id: 204,
      genre: 'musical',
      from: 36,
      on: ['Wed', 'Thu', 'Fri'],
      evenings: 9,
      parts: [70, 20, 70],
      age: 12,
      de: {
        title: 'Zwölf Sekunden Ruhm',
        subtitle: 'Pop-Musical von Jule Anders-Katt',
        teaser: `Ein Hausmeister niest im Takt, eine Schülerin filmt mit, und am Morgen kennt ihn
          das Land. Er selbst hat kein Telefon.`,
        text: `Jule Anders-Katt schrieb die Songs so kurz, dass sie ins Hosentaschenformat passen,
          und dann noch einmal in voller Länge, wenn es den Figuren leidtut. Getanzt wird auf einem
          Boden, der jeden Schritt zählt. Am Ende erfährt man die Summe.`,
      },
      en: {
        title: 'Twelve Seconds of Fame',
        subtitle: 'Pop musical by Jule Anders-Katt',
        teaser: `A caretaker sneezes in time, a pupil films it, and by morning the whole country
          knows him. He does not own a phone.`,
        text: `Jule Anders-Katt wrote the songs short enough for a pocket, and then once more at
          full length, when the characters are sorry. The dancers work on a floor that counts every
          step. You learn the total at the end.`,
      },
      cast: [
        ['Henno Wittstock', 'Der Hausmeister', 'The caretaker'],
        ['Dilara Engström', 'Pia'],
        ['Jule Anders-Katt', 'Musik und Texte', 'Music and lyrics'],
      ],
    },
    {
      id: 205,
      genre: 'cabaret',
      from: 5,
      on: ['Sun', 'Wed'],
      evenings: 5,
      parts: [50, 20, 45],
      age: 16,
      prices: [38, 28],
      de: {
        title: 'Hotel zur letzten Straßenbahn',
        subtitle: 'Revue nach Mitternacht, nur viel früher',
        teaser: `Wer die Bahn verpasst hat, bekommt hier ein Bett, einen Schnaps und eine Nummer im
          Programm. In dieser Reihenfolge.`,
        text: `Der Nachtportier führt durch einen Abend aus Couplets, Handstand und
          Zimmerbeschwerden. Jede Woche steigt ein anderer Gast ab; gemeldet haben sich bisher ein
          Bauchredner ohne Puppe und eine Dame, die Fahrpläne singt.`,
      },
      en: {
        title: 'Hotel Last Tram',
        subtitle: 'A late-night revue, only much earlier',
        teaser: `Miss your tram and you get a bed, a schnapps and a spot on the bill. In that order.`,
        text: `The night porter leads through an evening of songs, handstands and complaints about
          the rooms. A new guest checks in every week; so far there has been a ventriloquist without
          a dummy and a lady who sings timetables.`,
      },
      cast: [
        ['Kolja Brennicke', 'Der Nachtportier', 'The night porter'],
        ['Rosa Tamsen', 'Zimmer 12', 'Room 12'],
        ['Piet Ahlborn', 'Am Klavier', 'At the piano'],
      ],
    },
  ],
};
