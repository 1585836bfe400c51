/*
 * Describes a Hamburg theatre ship as a single typed constant, with daytime family shows and two
 * evening productions in one list. The house sets daytime start times and two price levels, and
 * the family shows add nothing to them. The cabaret and the jazz evening bring their own `starts`
 * and `prices`, because the house table holds no evening time. A reader of this data therefore has
 * to look at the production first and at the house second. The constant is built once on load, and
 * importing modules share that same object, so a change made to it at run time is visible to all
 * of them.
 */
import { House } from '../programme';
import { HAMBURG } from '../regions';

/**
 * Friday shows why the order of lookup matters: production 1201 has no `starts` and lands on the
 * house's '16:00', while 1202 carries Fri '20:00' for the same day. A production's own table has
 * to cover the days in its own `on`; 1204 lists only Thu in both, so adding a day to one means
 * adding it to the other. Its `parts` of 45, 15 and 45 add up to 105. It also has no `age`, unlike
 * the other four, so readers must cope with that field being absent. Ids follow house id times 100
 * plus a running number: 12 gives 1201 to 1205.
 */
export const kajuete: House = {
  id: 12,
  name: 'Kajüte',
  region: HAMBURG,
  address: 'Ponton 2, 20359 Hamburg',
  position: [53.5455, 9.9672],
  phone: '+49 40 66969 112',
  email: 'ahoi@kajuete.example',
  starts: { Wed: '16:00', Thu: '16:00', Fri: '16:00', Sat: '15:00', Sun: '11:00 15:00' },
  prices: [18, 12],
  de: {
    teaser: `Ein Theaterschiff mit neunundneunzig Plätzen und zwei Rettungsringen. Nachmittags für
      Kinder, abends für die, die sie ins Bett gebracht haben.`,
    text: `Das Schiff hieß früher „Gute Hoffnung“ und fuhr Kies. Bei Seegang bis Stärke vier wird
      gespielt, darüber erzählt die Kapitänin Geschichten, bis es ruhiger ist.`,
  },
  en: {
    teaser: `A theatre ship with ninety-nine seats and two lifebelts. Afternoons for children,
      evenings for whoever has put them to bed.`,
    text: `The ship used to be called “Good Hope” and carried gravel. They play in seas up to force
      four; above that the captain tells stories until it calms down.`,
  },
  productions: [
    {
      id: 1201,
      genre: 'family',
      from: 0,
      on: ['Wed', 'Fri', 'Sun'],
      evenings: 10,
      parts: [50],
      age: 5,
      de: {
        title: 'Der Klabauter zieht um',
        subtitle: 'Ein Stück mit Kisten',
        teaser: `Klabauter Knut wohnt seit dreihundert Jahren im selben Schiff. Jetzt wird es ein
          Museum, und er soll sich still verhalten. Das kann er nicht.`,
        text: `Die Kinder helfen beim Packen und müssen entscheiden, was mitdarf: der Anker, das
          Heimweh oder der halbe Zwieback. Knut wird von zwei Spielern geführt, und keiner von
          beiden gibt zu, dass er die Beine macht.`,
      },
      en: {
        title: 'The Ship’s Goblin Moves House',
        subtitle: 'A play with boxes',
        teaser: `Knut the goblin has lived in the same ship for three hundred years. Now it is to be
          a museum, and he is supposed to keep quiet. He cannot.`,
        text: `The children help him pack and have to decide what may come along: the anchor, the
          homesickness or half a ship’s biscuit. Knut is moved by two puppeteers, and neither admits
          to being the legs.`,
      },
      cast: [
        ['Enno Rickmersen', 'Knut, obere Hälfte', 'Knut, upper half'],
        ['Yara Lohmeyer-Santos', 'Knut, untere Hälfte', 'Knut, lower half'],
      ],
    },
    {
      id: 1202,
      genre: 'cabaret',
      from: 3,
      on: ['Fri', 'Sat'],
      evenings: 8,
      parts: [80],
      age: 14,
      prices: [26],
      starts: { Fri: '20:00', Sat: '20:00' },
      de: {
        title: 'Möwen lachen anders',
        subtitle: 'Kabarett mit Fischbrötchen von Imke Dreyer-Wolff',
        teaser: `Imke Dreyer-Wolff erklärt den Norden: warum ein „Moin“ reicht, ein „Moin Moin“
          schon Geschwätz ist und was es heißt, wenn niemand etwas sagt.`,
        text: `Sie kommt aus dem Süden und beobachtet die Stadt seit zwanzig Jahren, anfangs aus
          Versehen. Das Fischbrötchen im Preis ist echt, die Möwe auf der Reling leider auch.`,
        press: { quote: 'Hab geschmunzelt. Zweimal.', source: 'Alsterecho' },
      },
      en: {
        title: 'Gulls Laugh Differently',
        subtitle: 'Cabaret with a fish roll by Imke Dreyer-Wolff',
        teaser: `Imke Dreyer-Wolff explains the north: why one “Moin” is enough, why “Moin Moin” is
          already chatter, and what it means when nobody says anything.`,
        text: `She comes from the south and has been observing the city for twenty years, at first
          by accident. The fish roll included in the price is real; so, unfortunately, is the gull
          on the rail.`,
        press: { quote: 'I smiled. Twice.', source: 'Alsterecho' },
      },
      cast: [['Imke Dreyer-Wolff', 'Kabarett', 'Cabaret']],
    },
    {
      id: 1203,
      genre: 'family',
      tags: ['wordless'],
      from: 9,
      on: ['Sat', 'Sun'],
      evenings: 8,
      returns: true,
      parts: [40],
      age: 3,
      de: {
        title: 'Käpt’n Wolke',
        subtitle: 'Schattentheater auf einem Segel',
        teaser: `Eine kleine Wolke möchte Kapitänin werden. Der Wind hat Einwände.`,
        text: `Gespielt wird mit Taschenlampen auf dem alten Großsegel, und die Geschichte kommt
          ohne Worte aus. Wer mag, bringt eine eigene Taschenlampe mit: Im letzten Bild braucht der
          Käpt’n Sterne.`,
      },
      en: {
        title: 'Captain Cloud',
        subtitle: 'Shadow theatre on a sail',
        teaser: `A small cloud would like to be a captain. The wind has objections.`,
        text: `It is played with torches on the old mainsail and needs no words. Bring a torch of
          your own if you like: in the last scene the captain needs stars.`,
      },
      cast: [['Yara Lohmeyer-Santos', 'Licht und Schatten', 'Light and shadow']],
    },
    {
      id: 1204,
      genre: 'jazz',
      from: 7,
      on: ['Thu'],
      evenings: 5,
      parts: [45, 15, 45],
      prices: [21],
      starts: { Thu: '20:00' },
      de: {
        title: 'Unter Deck',
        subtitle: 'Gitarrenjazz bei Kerzenlicht',
        teaser: `Zwei Gitarren, ein Bullauge, dreißig Kerzen im Windglas. Das Duo Backbord spielt,
          was man bei Regen hören will, und hofft auf Regen.`,
        text: `Silas Overbeck und Noemi Tarnowitz improvisieren zu dem, was draußen vorbeifährt:
          Schlepper, Ausflugsdampfer, einmal ein Klavier. Es gibt Tee mit Rum und Tee ohne.`,
      },
      en: {
        title: 'Below Deck',
        subtitle: 'Guitar jazz by candlelight',
        teaser: `Two guitars, one porthole, thirty candles in hurricane glasses. The duo Backbord
          plays what you want to hear when it rains, and hopes for rain.`,
        text: `Silas Overbeck and Noemi Tarnowitz improvise to whatever passes outside: tugs,
          pleasure boats, once a piano. There is tea with rum and tea without.`,
      },
      cast: [
        ['Silas Overbeck', 'Gitarre', 'Guitar'],
        ['Noemi Tarnowitz', 'Gitarre', 'Guitar'],
      ],
    },
    {
      id: 1205,
      genre: 'family',
      from: 20,
      on: ['Sat', 'Sun'],
      evenings: 7,
      isPremiere: true,
      parts: [55],
      age: 5,
      de: {
        title: 'Frau Butt und die siebte Welle',
        subtitle: 'Musiktheater mit nassen Füßen',
        teaser: `Jede siebte Welle ist die größte, das weiß am Hafen jedes Kind. Nur die siebte Welle
          weiß es nicht und hat furchtbar Lampenfieber.`,
        text: `Frau Butt, eine flache Dame mit tiefer Stimme, bringt ihr das Brausen bei. Gesungen
          wird im Rhythmus des Schiffs, das zum Glück meistens mitmacht. Gummistiefel sind erlaubt
          und ab Reihe drei überflüssig.`,
      },
      en: {
        title: 'Mrs Flounder and the Seventh Wave',
        subtitle: 'Music theatre with wet feet',
        teaser: `Every seventh wave is the biggest, as any child at the harbour knows. Only the
          seventh wave does not, and has terrible stage fright.`,
        text: `Mrs Flounder, a flat lady with a deep voice, teaches it how to roar. They sing in time
          with the ship, which luckily tends to join in. Wellingtons are welcome, and unnecessary
          from row three on.`,
      },
      cast: [
        ['Yara Lohmeyer-Santos', 'Die siebte Welle', 'The seventh wave'],
        ['Noemi Tarnowitz', 'Frau Butt, Gitarre', 'Mrs Flounder, guitar'],
      ],
    },
  ],
};
