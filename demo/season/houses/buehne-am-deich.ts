/*
 * Holds a Hamburg playhouse and its four productions as plain data. House-level values such as
 * start times and prices stand once at the top, and a production states what is particular to it:
 * weekdays, number of evenings, age and, in one case, prices of its own. Optional keys are simply
 * left out where they do not apply, so code reading a production has to cope with their absence.
 * Texts come in German and English blocks of the same shape, and a change to one language needs
 * the same change in the other.
 */
import { House } from '../programme';
import { HAMBURG } from '../regions';

/**
 * Each weekday in a production's `on` needs a key in `starts`: there is no `Mon` or `Tue` here, so
 * a production on those days would find no time. Production 1002 plays Thu and Sun, which gives
 * 20:00 and 18:00. Production 1004 brings its own two prices, 20 and 12, beside the house's three.
 * Cast rows hold a name, then the German and the English credit; a character name such as
 * 'Hinnerk' is the same in both languages and is written once. `press` is optional, but where
 * present it stands in both language blocks, with the quote translated and the source unchanged.
 */
export const buehneAmDeich: House = {
  id: 10,
  name: 'Bühne am Deich',
  region: HAMBURG,
  address: 'Deichwinkel 3, 21107 Hamburg',
  position: [53.5053, 10.0012],
  phone: '+49 40 66969 110',
  email: 'karten@buehne-am-deich.example',
  starts: { Wed: '20:00', Thu: '20:00', Fri: '20:00', Sat: '20:00', Sun: '18:00' },
  prices: [36, 28, 18],
  de: {
    teaser: `Schauspiel hinter dem Deich, unterhalb des Wasserspiegels. Die Pumpe im Keller ist das
      älteste Ensemblemitglied.`,
    text: `Auf dem Spielplan stehen fast nur neue Stücke, viele davon auf Bestellung der
      Nachbarschaft. Wer eine gute Geschichte hat, kann sie dienstags zwischen vier und sechs im
      Foyer loswerden. Kuchen ist da.`,
  },
  en: {
    teaser: `Drama behind the dyke, below the water line. The pump in the cellar is the oldest
      member of the ensemble.`,
    text: `Nearly all the plays are new, and many were commissioned by the neighbours. If you have a
      good story, bring it to the foyer on a Tuesday between four and six. There is cake.`,
  },
  productions: [
    {
      id: 1001,
      genre: 'theatre',
      from: 0,
      on: ['Wed', 'Fri', 'Sat'],
      evenings: 9,
      parts: [100],
      age: 12,
      de: {
        title: 'Ebbe um halb vier',
        subtitle: 'Schauspiel von Gesa Martensen-Kofi',
        teaser: `Zwei Brüder gehen zu Fuß zur Insel, um den Vater zu begraben. Sie haben sechs
          Stunden, eine Urne und seit neun Jahren nicht miteinander geredet.`,
        text: `Das Wasser auf der Bühne steigt tatsächlich, einen Zentimeter in vier Minuten. Gesa
          Martensen-Kofi schreibt Dialoge, in denen das Wichtigste zwischen zwei Sätzen über das
          Wetter steht. Es ist ein lustiger Abend, auch wenn das niemand glaubt.`,
        press: {
          quote: 'Am Ende hat man nasse Augen und sicherheitshalber die Füße hochgezogen.',
          source: 'Alsterecho',
        },
      },
      en: {
        title: 'Low Tide at Half Past Three',
        subtitle: 'A play by Gesa Martensen-Kofi',
        teaser: `Two brothers walk across the mudflats to bury their father on the island. They have
          six hours, an urn, and have not spoken for nine years.`,
        text: `The water on stage really does rise, one centimetre every four minutes. Gesa
          Martensen-Kofi writes dialogue in which the important thing stands between two sentences
          about the weather. It is a funny evening, though nobody believes it.`,
        press: {
          quote: 'By the end your eyes are wet and your feet are up on the chair, to be safe.',
          source: 'Alsterecho',
        },
      },
      cast: [
        ['Arne Poggendorf', 'Hinnerk'],
        ['Tilo Wassermeyer', 'Jan'],
        ['Swantje Ibekwe', 'Regie', 'Director'],
      ],
    },
    {
      id: 1002,
      genre: 'theatre',
      from: 5,
      on: ['Thu', 'Sun'],
      evenings: 6,
      parts: [55, 20, 45],
      age: 14,
      de: {
        title: 'Der Hafenmeister schweigt',
        subtitle: 'Kriminalkomödie auf Platt und Hochdeutsch',
        teaser: `Im Hafenbecken liegt ein Klavier, und der einzige Zeuge hat beschlossen, nichts
          mehr zu sagen. Leider führt er die Ermittlungen.`,
        text: `Verhört wird auf Platt, gelogen auf Hochdeutsch, und spätestens in der Pause versteht
          man beides. Das Klavier wurde für die Produktion wirklich aus der Elbe geholt. Es hält die
          Stimmung erstaunlich gut.`,
      },
      en: {
        title: 'The Harbour Master Says Nothing',
        subtitle: 'A crime comedy in Low and High German',
        teaser: `There is a piano at the bottom of the dock, and the only witness has decided to say
          nothing more. Unfortunately he is leading the investigation.`,
        text: `They interrogate in Low German and lie in High German, and by the interval you
          understand both. The piano really was recovered from the Elbe for this production. It
          holds its tuning surprisingly well.`,
      },
      cast: [
        ['Arne Poggendorf', 'Der Hafenmeister', 'The harbour master'],
        ['Frauke Delvanto', 'Die Pianistin', 'The pianist'],
        ['Tilo Wassermeyer', 'Drei Verdächtige', 'Three suspects'],
      ],
    },
    {
      id: 1003,
      genre: 'theatre',
      tags: ['described'],
      from: 14,
      on: ['Fri', 'Sat'],
      evenings: 6,
      isPremiere: true,
      parts: [85],
      age: 12,
      de: {
        title: 'Drei Frauen und ein Leuchtturm',
        subtitle: 'Komödie von Swantje Ibekwe',
        teaser: `Der Turm ist verkauft, und zwar an drei Frauen gleichzeitig. Bis die Anwälte
          kommen, teilen sie sich 142 Stufen und ein Bad.`,
        text: `Swantje Ibekwe hat die Rollen für drei Schauspielerinnen über siebzig geschrieben,
          weil ihr niemand glaubte, dass das ein volles Haus gibt. Die Treppe auf der Bühne hat 38
          Stufen. Sie werden alle benutzt.`,
      },
      en: {
        title: 'Three Women and a Lighthouse',
        subtitle: 'Comedy by Swantje Ibekwe',
        teaser: `The tower has been sold to three women at once. Until the lawyers arrive they share
          142 steps and one bathroom.`,
        text: `Swantje Ibekwe wrote the parts for three actresses over seventy because nobody
          believed that would fill the house. The staircase on stage has 38 steps. All of them are
          used.`,
      },
      cast: [
        ['Frauke Delvanto', 'Almut'],
        ['Hildegunn Prasser', 'Rieke'],
        ['Loretta Steenkamp-Au', 'Contessa'],
        ['Swantje Ibekwe', 'Text und Regie', 'Text and director'],
      ],
    },
    {
      id: 1004,
      genre: 'theatre',
      tags: ['signed'],
      from: 31,
      on: ['Thu', 'Sat', 'Sun'],
      evenings: 6,
      parts: [75],
      age: 10,
      prices: [20, 12],
      de: {
        title: 'Sandsack gesucht',
        subtitle: 'Ein Abend für das ganze Viertel',
        teaser: `Vierzig Nachbarinnen und Nachbarn erzählen von der Nacht, in der das Wasser kam.
          Und vom Morgen danach, an dem plötzlich alle einen Spaten hatten.`,
        text: `Ein Jahr lang hat Gesa Martensen-Kofi zugehört, jetzt stehen die Erzählerinnen selbst
          auf der Bühne, mit Originalgummistiefeln. Danach gibt es Erbsensuppe nach dem Rezept von
          damals.`,
      },
      en: {
        title: 'Sandbags Wanted',
        subtitle: 'An evening for the whole neighbourhood',
        teaser: `Forty neighbours tell of the night the water came. And of the morning after, when
          suddenly everyone had a spade.`,
        text: `Gesa Martensen-Kofi listened for a year; now the storytellers take the stage
          themselves, in their original wellingtons. Afterwards there is pea soup, made to the
          recipe of that week.`,
      },
      cast: [
        ['Vierzig Menschen vom Deich', 'Sie selbst', 'Themselves'],
        ['Gesa Martensen-Kofi', 'Text', 'Text'],
      ],
    },
  ],
};
