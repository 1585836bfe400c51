/*
 * Holds a small Berlin cabaret stage and its six productions as plain data, checked against the
 * imported `House` type and otherwise free of logic. Times and prices are stated once at house
 * level and no production replaces them, so editing them there affects the whole list. What varies
 * per production is the days, the age, the running parts and the optional markers. The list
 * follows the ids and not the `from` values: 601 has 5 while 602 after it has 0. Code that needs
 * the productions in `from` order has to sort them itself.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Sunday differs from the other days, so production 601, on Thu and Sun, resolves to '20:00' and
 * '18:00'. The days in `on` are not guaranteed to be in week order: 604 lists Sun before Wed, so
 * the first entry must not be taken as the earliest day. `parts` has either one number for a show
 * played straight through, as in 605 with 90, or three with the break in the middle, as in 602,
 * where 45, 20 and 50 make 115. `returns`, `isPremiere` and `tags` are written only where they
 * apply; absence stands for no, and `tags` is an array even for a single entry.
 */
export const kleineBuehne: House = {
  id: 6,
  name: 'Kleine Bühne',
  region: BERLIN,
  address: 'Hinterhof 2a, 10999 Berlin',
  position: [52.4991, 13.4241],
  phone: '+49 30 23125 606',
  email: 'post@kleine-buehne.example',
  starts: { Tue: '20:00', Wed: '20:00', Thu: '20:00', Fri: '20:00', Sat: '20:00', Sun: '18:00' },
  prices: [29, 22],
  de: {
    teaser: `Kabarett im zweiten Hinterhof, erster Stock, am Fahrradkeller vorbei. Wer es findet,
      ist schon gut gelaunt.`,
    text: `Achtundsiebzig Klappstühle, eine Stehlampe als Scheinwerfer und seit 1979 derselbe Wirt.
      Er lacht an anderen Stellen als das Publikum, und die Künstler sagen, er habe recht.`,
  },
  en: {
    teaser: `Cabaret in the second back courtyard, first floor, past the bicycle cellar. If you find
      it, you are in a good mood already.`,
    text: `Seventy-eight folding chairs, a floor lamp for a spotlight and, since 1979, the same
      landlord. He laughs in different places from the audience, and the performers say he is right.`,
  },
  productions: [
    {
      id: 601,
      genre: 'cabaret',
      from: 5,
      on: ['Thu', 'Sun'],
      evenings: 6,
      parts: [50, 20, 45],
      age: 14,
      de: {
        title: 'Frau Doktor Sommerloch',
        subtitle: 'Sprechstunde für Gesunde',
        teaser: `Greta Nussbaumer hat keine Zulassung, aber ein Wartezimmer voller Zeitschriften.
          Sie verschreibt Sätze, die man seiner Chefin sagen sollte.`,
        text: `Die Diagnosen kommen aus dem Publikum, die Rezepte auf echtem Rezeptpapier. Im
          zweiten Teil behandelt sie ein Land mit Rückenschmerzen. Die Krankenkassen haben bisher
          nicht reagiert.`,
        press: { quote: 'Nebenwirkung: Zwerchfell.', source: 'Morgenpult' },
      },
      en: {
        title: 'Doctor Silly Season',
        subtitle: 'Surgery hours for the healthy',
        teaser: `Greta Nussbaumer has no licence, but she does have a waiting room full of
          magazines. She prescribes sentences you ought to say to your boss.`,
        text: `The diagnoses come from the audience, the prescriptions on proper prescription paper.
          In part two she treats a country with back pain. The health insurers have not replied so
          far.`,
        press: { quote: 'Side effect: aching ribs.', source: 'Morgenpult' },
      },
      cast: [
        ['Greta Nussbaumer', 'Die Ärztin, gewissermaßen', 'The doctor, in a manner of speaking'],
      ],
    },
    {
      id: 602,
      genre: 'cabaret',
      from: 0,
      on: ['Tue', 'Wed', 'Fri', 'Sat'],
      evenings: 14,
      parts: [45, 20, 50],
      age: 12,
      de: {
        title: 'Herr Knolle',
        subtitle: 'Aus dem Leben eines Gemüsehändlers',
        teaser: `Herr Knolle verkauft Kartoffeln und kennt deshalb jeden Menschen im Viertel bis auf
          den Grund seiner Einkaufstasche. Heute packt er aus.`,
        text: `Seit elf Jahren spielt Ansgar Pohlmeier diese Figur, und noch immer halten ihn Leute
          auf der Straße an, um über Lagerung zu sprechen. Der neue Abend handelt von Preisen, von
          seiner verstorbenen Waage und von der einzigen Kundin, die nie etwas gekauft hat. Suppe
          gibt es in der Pause.`,
        press: {
          quote: 'Der klügste Mann der Stadt steht hinter einer Kiste Sellerie.',
          source: 'Kanalzeitung',
        },
      },
      en: {
        title: 'Mr Spud',
        subtitle: 'From the life of a greengrocer',
        teaser: `Mr Spud sells potatoes, and so he knows everyone in the neighbourhood down to the
          bottom of their shopping bag. Tonight he unpacks.`,
        text: `Ansgar Pohlmeier has played him for eleven years, and people still stop him in the
          street to talk about storage. The new evening is about prices, his late lamented scales
          and the only customer who never bought anything. Soup is served in the interval.`,
        press: {
          quote: 'The wisest man in town stands behind a crate of celeriac.',
          source: 'Kanalzeitung',
        },
      },
      cast: [
        ['Ansgar Pohlmeier', 'Herr Knolle', 'Mr Spud'],
        ['Tessa Wunderle', 'Regie', 'Director'],
      ],
    },
    {
      id: 603,
      genre: 'cabaret',
      from: 12,
      on: ['Thu'],
      evenings: 5,
      parts: [85],
      age: 14,
      de: {
        title: 'Die Steuererklärung des Grafen',
        subtitle: 'Musikkabarett mit Belegen',
        teaser: `Ein verarmter Graf singt sein Leben in Anlagen und Zeilen. Absetzbar sind
          Liebeskummer, zwei Schwäne und ein Duell, letzteres nur anteilig.`,
        text: `Am Klavier begleitet ihn seine Sachbearbeiterin, die mit jedem Lied weniger Fragen
          hat und mehr Gefühle. Friedrich Hollmann-Yilmaz und Paula Knutsen haben für das Programm
          tatsächlich ein Semester Steuerrecht gehört.`,
      },
      en: {
        title: 'The Count’s Tax Return',
        subtitle: 'Musical cabaret, with receipts',
        teaser: `An impoverished count sings his life in schedules and lines. He deducts heartbreak,
          two swans and a duel, the latter only in part.`,
        text: `At the piano sits his case officer, who has fewer questions with every song, and more
          feelings. Friedrich Hollmann-Yilmaz and Paula Knutsen really did attend a semester of tax
          law for this.`,
      },
      cast: [
        ['Friedrich Hollmann-Yilmaz', 'Der Graf', 'The count'],
        ['Paula Knutsen', 'Die Sachbearbeiterin, Klavier', 'The case officer, piano'],
      ],
    },
    {
      id: 604,
      genre: 'cabaret',
      tags: ['signed'],
      from: 3,
      on: ['Sun', 'Wed'],
      evenings: 6,
      returns: true,
      parts: [45, 20, 45],
      age: 12,
      de: {
        title: 'Zwei Stühle, eine Meinung',
        subtitle: 'Streitgespräch unter Einigen',
        teaser: `Tessa Wunderle und Momo Eberhart sind sich in allem einig und leiden darunter. Also
          losen sie vor jeder Szene, wer heute unrecht hat.`,
        text: `Es geht um Heizungen, Hunde, Hochdeutsch und die Frage, ob man im Zug telefonieren
          darf. Das Publikum verteilt die Standpunkte, die beiden verteidigen sie bis zur
          Erschöpfung. Eine Gebärdensprachdolmetscherin steht mit auf der Bühne und hat das letzte
          Wort.`,
      },
      en: {
        title: 'Two Chairs, One Opinion',
        subtitle: 'A dispute among people who agree',
        teaser: `Tessa Wunderle and Momo Eberhart agree on everything and suffer from it. So before
          each scene they draw lots for who is wrong today.`,
        text: `The topics are heating, dogs, grammar and whether one may phone on a train. The
          audience hands out the positions, and the two defend them to exhaustion. A sign-language
          interpreter shares the stage and has the last word.`,
      },
      cast: [
        ['Tessa Wunderle', 'Linker Stuhl', 'Left chair'],
        ['Momo Eberhart', 'Rechter Stuhl', 'Right chair'],
      ],
    },
    {
      id: 605,
      genre: 'cabaret',
      from: 19,
      on: ['Fri', 'Sat'],
      evenings: 6,
      isPremiere: true,
      parts: [90],
      age: 16,
      de: {
        title: 'Restposten',
        subtitle: 'Alles muss raus, auch die Pointen',
        teaser: `Momo Eberhart räumt seine Schubladen: dreihundert Witze, die nie funktioniert
          haben. Einer davon muss es heute schaffen.`,
        text: `Jede Nummer trägt ein Preisschild, und der Preis sinkt, solange niemand lacht. Was um
          halb zehn noch übrig ist, wird öffentlich geschreddert. Der bisherige Rekord liegt bei elf
          geretteten Witzen an einem Abend.`,
      },
      en: {
        title: 'Clearance Sale',
        subtitle: 'Everything must go, punchlines included',
        teaser: `Momo Eberhart empties his drawers: three hundred jokes that never worked. One of
          them has to make it tonight.`,
        text: `Every number has a price tag, and the price drops for as long as nobody laughs.
          Whatever is left at half past nine is shredded in public. The record so far is eleven
          jokes saved in one evening.`,
      },
      cast: [['Momo Eberhart', 'Verkauf', 'Sales']],
    },
    {
      id: 606,
      genre: 'cabaret',
      tags: ['signed'],
      from: 27,
      on: ['Tue', 'Thu'],
      evenings: 6,
      parts: [45, 20, 40],
      age: 12,
      de: {
        title: 'Bitte nicht klatschen',
        subtitle: 'Ein leiser Abend mit Tessa Wunderle',
        teaser: `Unter der Kleinen Bühne schläft seit Montag ein Igel. Tessa Wunderle spielt ihr
          Programm trotzdem, nur flüsternd.`,
        text: `Gelacht wird nach innen, gepfiffen gar nicht, und für den Applaus gibt es
          Taschentücher zum Winken. Eine Dolmetscherin übersetzt in Gebärdensprache und hat an
          diesem Abend eindeutig die lauteste Rolle.`,
      },
      en: {
        title: 'Please Don’t Clap',
        subtitle: 'A quiet evening with Tessa Wunderle',
        teaser: `Since Monday a hedgehog has been asleep under the stage. Tessa Wunderle does her
          show all the same, only whispering.`,
        text: `You laugh inwardly, whistling is out, and for the applause there are handkerchiefs to
          wave. An interpreter translates into sign language and clearly has the loudest part of
          the evening.`,
      },
      cast: [['Tessa Wunderle', 'Flüstern', 'Whispering']],
    },
  ],
};
