/*
 * Describes a Hamburg opera house and its four productions, three of them operas and one a
 * musical. Genre is set on each production and not on the house, so the house cannot be classed by
 * its name or by its first entry. The weekday is what links the levels: a production lists its
 * days, and the house's `starts` holds the time for each. Tags, premiere and returns flags also
 * belong to the single production and say nothing about its neighbours. Performers recur in
 * several casts under differing credits, so a name alone does not identify a row.
 */
import { House } from '../programme';
import { HAMBURG } from '../regions';

/**
 * Sunday starts earlier than the other days, so one production can have two start times: 901 plays
 * Wed and Fri at 19:30 and Sun at 17:00. Read as minutes, its parts 60 + 25 + 55 make 140, which
 * ends those evenings at 21:50 and 19:20. The later start at spring tide exists only in the
 * teaser; `starts` holds the regular times. Ids run 901 to 904 from house id 9, while `from` goes
 * 0, 12, 27, 18, so position in the list does not give the order of `from`. Monday has no entry,
 * and no production uses it.
 */
export const fleetoper: House = {
  id: 9,
  name: 'Fleetoper',
  region: HAMBURG,
  address: 'Speicherkai 11, 20457 Hamburg',
  position: [53.5441, 9.9934],
  phone: '+49 40 66969 109',
  email: 'kasse@fleetoper.example',
  starts: { Tue: '19:30', Wed: '19:30', Thu: '19:30', Fri: '19:30', Sat: '19:30', Sun: '17:00' },
  prices: [79, 62, 45, 31, 17],
  de: {
    teaser: `Oper im Kaffeespeicher, direkt am Wasser. Bei Springflut beginnt die Vorstellung
      zwanzig Minuten später, dann aber mit Schwung.`,
    text: `Vierhundert Plätze zwischen gusseisernen Säulen. Die Kulissen kommen mit dem Schiff, weil
      sie nicht durch die Tür passen, und wer früh da ist, darf beim Löschen zusehen. Übertitel auf
      Deutsch und Englisch.`,
  },
  en: {
    teaser: `Opera in a coffee warehouse, right on the water. At spring tide the performance starts
      twenty minutes late, but then with a swing.`,
    text: `Four hundred seats among cast-iron columns. The sets arrive by boat because they do not
      fit through the door, and if you come early you may watch them being unloaded. Surtitles in
      German and English.`,
  },
  productions: [
    {
      id: 901,
      genre: 'opera',
      tags: ['surtitles'],
      from: 0,
      on: ['Wed', 'Fri', 'Sun'],
      evenings: 8,
      parts: [60, 25, 55],
      age: 12,
      de: {
        title: 'Die Lotsin',
        subtitle: 'Oper in zwei Akten von Henrike Matthiessen-Roy',
        teaser: `Lotsin Bente Harms kennt jede Untiefe der Elbe, nur die eigene nicht. Dann kommt
          ein Schiff herein, das seit dreißig Jahren als gesunken gilt.`,
        text: `Henrike Matthiessen-Roy hat den Funkverkehr des Hafens vertont: Peilungen werden zu
          Arien, Wasserstände zu Chorälen. Im zweiten Akt öffnet sich das Tor zum Fleet, und was
          dann hereinfährt, ist kein Bühnenbild.`,
        press: {
          quote: 'Die schönste Hafeneinfahrt der Stadt, und man sitzt trocken.',
          source: 'Alsterecho',
        },
      },
      en: {
        title: 'The Pilot',
        subtitle: 'Opera in two acts by Henrike Matthiessen-Roy',
        teaser: `Harbour pilot Bente Harms knows every shoal in the Elbe except her own. Then a ship
          comes in that was lost thirty years ago.`,
        text: `Henrike Matthiessen-Roy has set the radio traffic of the port to music: bearings
          become arias, water levels chorales. In act two the gate to the canal opens, and what
          comes in is not scenery.`,
        press: {
          quote: 'The finest harbour entrance in town, and you stay dry.',
          source: 'Alsterecho',
        },
      },
      cast: [
        ['Katrine Wolgast', 'Bente Harms'],
        ['Severin Adeyemi-Lorenz', 'Der Kapitän', 'The captain'],
        ['Undine Felsmark', 'Funkerin', 'Radio operator'],
        ['Tammo Richardsen', 'Musikalische Leitung', 'Conductor'],
      ],
    },
    {
      id: 902,
      genre: 'opera',
      tags: ['surtitles'],
      from: 12,
      on: ['Thu', 'Sat'],
      evenings: 6,
      returns: true,
      isPremiere: true,
      parts: [90],
      age: 10,
      de: {
        title: 'Nebelhorn',
        subtitle: 'Komische Oper für tiefe Stimmen von Caspar Wendtland',
        teaser: `Drei Bässe bewerben sich um eine Stelle als Nebelhorn. Das Auswahlverfahren dauert
          einen Abend und eskaliert in B-Dur.`,
        text: `Caspar Wendtland, sonst für stille Sinfonien bekannt, hat hier alles untergebracht,
          was dort zu laut war. Die Jury besteht aus einem Leuchtturmwärter, seiner Katze und einer
          Reederswitwe mit absolutem Gehör.`,
      },
      en: {
        title: 'Foghorn',
        subtitle: 'Comic opera for low voices by Caspar Wendtland',
        teaser: `Three basses apply for a job as a foghorn. The selection takes one evening and
          escalates in B flat major.`,
        text: `Caspar Wendtland, otherwise known for quiet symphonies, has put in everything that
          was too loud for them. The jury is a lighthouse keeper, his cat and a shipowner’s widow
          with perfect pitch.`,
      },
      cast: [
        ['Severin Adeyemi-Lorenz', 'Erster Bewerber', 'First applicant'],
        ['Ole Grabenhorst', 'Zweiter Bewerber', 'Second applicant'],
        ['Igor Stellmacher-Bui', 'Dritter Bewerber', 'Third applicant'],
        ['Katrine Wolgast', 'Die Witwe', 'The widow'],
      ],
    },
    {
      id: 903,
      genre: 'opera',
      from: 27,
      on: ['Wed', 'Fri'],
      evenings: 5,
      parts: [70, 20, 60],
      age: 14,
      de: {
        title: 'Das Kontor der Stimmen',
        subtitle: 'Oper von Undine Felsmark und Tammo Richardsen',
        teaser: `Ein Kaufmann handelt mit Stimmen: Wer Schulden hat, singt nicht mehr. Bis eine
          Stumme das Kontor betritt und kaufen will.`,
        text: `Das Orchester sitzt an Schreibpulten, gezählt wird mit Schlagwerk. Undine Felsmark
          singt und spielt die Käuferin, also fünfzig Minuten lang ohne einen Ton. Der
          einundfünfzigsten Minute wegen kommen manche zum dritten Mal.`,
      },
      en: {
        title: 'The Counting House of Voices',
        subtitle: 'Opera by Undine Felsmark and Tammo Richardsen',
        teaser: `A merchant trades in voices: people in debt no longer sing. Until a woman without a
          voice walks in and wants to buy.`,
        text: `The orchestra sits at writing desks, and the percussion does the sums. Undine
          Felsmark plays the buyer, which means fifty minutes without a note. Some people have come
          three times for minute fifty-one.`,
      },
      cast: [
        ['Undine Felsmark', 'Die Käuferin', 'The buyer'],
        ['Ole Grabenhorst', 'Der Kaufmann', 'The merchant'],
        ['Tammo Richardsen', 'Musikalische Leitung', 'Conductor'],
      ],
    },
    {
      id: 904,
      genre: 'musical',
      from: 18,
      on: ['Tue', 'Sat', 'Sun'],
      evenings: 7,
      parts: [65, 20, 60],
      age: 8,
      de: {
        title: 'Landgang',
        subtitle: 'Musical in einer Nacht von Piet Ahlborn',
        teaser: `Die Besatzung der „Hedwig“ hat zwölf Stunden frei. Der Koch will heiraten, der Maat
          will schlafen, und die Kapitänin sucht ein Paar trockene Socken.`,
        text: `Piet Ahlborns Hafenstück läuft durch elf Kneipen, von denen neun erfunden sind. Die
          Band spielt auf einer Barkasse vor dem offenen Tor. Bei Wellengang wackelt der Rhythmus,
          und alle wackeln mit.`,
      },
      en: {
        title: 'Shore Leave',
        subtitle: 'A musical in one night by Piet Ahlborn',
        teaser: `The crew of the “Hedwig” has twelve hours off. The cook wants to get married, the
          mate wants to sleep, and the captain is looking for a pair of dry socks.`,
        text: `Piet Ahlborn’s harbour show runs through eleven pubs, nine of them invented. The band
          plays on a barge outside the open gate. When there are waves the rhythm sways, and
          everybody sways along.`,
      },
      cast: [
        ['Katrine Wolgast', 'Die Kapitänin', 'The captain'],
        ['Igor Stellmacher-Bui', 'Der Koch', 'The cook'],
        ['Piet Ahlborn', 'Musik und Texte', 'Music and lyrics'],
      ],
    },
  ],
};
