/*
 * Builds one constant that holds a Berlin children's theatre together with its five family
 * productions; there are no functions, and the only work is building the object when the module
 * loads. Data runs from the house down: contact details, start times and prices come first, then
 * the nested productions. None of these productions carries its own times or prices, so the house
 * values are the only ones in the object. A production names weekdays, and the times for those
 * weekdays sit in the house table. Display text is kept in parallel German and English blocks, so
 * a wording change normally has to be made twice.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Weekdays in a production's `on` need a matching key in `starts`, which has no Monday. Production
 * 803 plays on Tue and Sat, which gives '10:00' and '11:00 15:00'; the second is two times in one
 * string, separated by a space, so code reading it must split it. A cast row is name, German role,
 * English role, and the third element is left out where the role reads the same in both languages,
 * as with 'Jonte'. Line breaks and indentation inside the backtick texts are part of the strings,
 * so anything that compares or measures them has to account for that whitespace.
 */
export const hausDerKinder: House = {
  id: 8,
  name: 'Haus der Kinder',
  region: BERLIN,
  address: 'Kastanienhof 5, 10439 Berlin',
  position: [52.5521, 13.4189],
  phone: '+49 30 23125 808',
  email: 'hallo@haus-der-kinder.example',
  starts: {
    Tue: '10:00',
    Wed: '16:00',
    Thu: '16:00',
    Fri: '16:00',
    Sat: '11:00 15:00',
    Sun: '11:00 15:00',
  },
  prices: [16, 12, 9],
  de: {
    teaser: `Theater für alle ab drei. Die vorderen Reihen sind niedriger, die Garderobenhaken auch,
      und laut fragen ist erlaubt.`,
    text: `Jede Produktion wird vor der Premiere von einer Schulklasse geprüft, und was die
      langweilig findet, fliegt raus. Kinderwagen parken im Hof unter der Kastanie. Wer mitten im
      Stück mal muss, verpasst nichts: Die Inspizientin wartet.`,
  },
  en: {
    teaser: `Theatre for everyone from the age of three. The front rows are lower, so are the coat
      hooks, and you may ask questions out loud.`,
    text: `A school class tests every production before it opens, and whatever bores them goes.
      Prams park in the courtyard under the chestnut tree. If you need the loo in the middle, you
      will miss nothing: the stage manager waits.`,
  },
  productions: [
    {
      id: 801,
      genre: 'family',
      from: 0,
      on: ['Wed', 'Fri', 'Sat', 'Sun'],
      evenings: 16,
      parts: [55],
      age: 5,
      de: {
        title: 'Papierschiffe',
        subtitle: 'Figurentheater mit Wasser von Malin Osterrieder',
        teaser: `Jonte faltet ein Schiff aus einem Brief, den er nicht lesen wollte. Als es
          davonschwimmt, muss er hinterher, denn jetzt will er doch wissen, was drinsteht.`,
        text: `Gespielt wird an einem acht Meter langen Wasserbecken mit Schleusen, Nebel und einem
          sehr unfreundlichen Karpfen. Alle Figuren sind aus Papier und werden vor jeder Vorstellung
          neu gefaltet. Nachher darf jedes Kind ein eigenes Schiff zu Wasser lassen.`,
        press: {
          quote: 'Meine Tochter, 6: „Der Karpfen war gar nicht böse, der hatte nur Hunger.“',
          source: 'Morgenpult',
        },
      },
      en: {
        title: 'Paper Boats',
        subtitle: 'Puppet theatre with water by Malin Osterrieder',
        teaser: `Jonte folds a boat from a letter he did not want to read. When it sails away he has
          to follow, because now he would like to know what it says after all.`,
        text: `It is played at a water tank eight metres long, with locks, fog and a very unfriendly
          carp. All the puppets are made of paper and folded anew before every performance.
          Afterwards each child may launch a boat of their own.`,
        press: {
          quote: 'My daughter, 6: “The carp wasn’t bad, he was just hungry.”',
          source: 'Morgenpult',
        },
      },
      cast: [
        ['Malin Osterrieder', 'Text und Figuren', 'Text and puppets'],
        ['Jakob Sternhagen', 'Jonte'],
        ['Nele Fridriksen', 'Der Karpfen und alle anderen', 'The carp and everyone else'],
      ],
    },
    {
      id: 802,
      genre: 'family',
      from: 1,
      on: ['Thu', 'Sun'],
      evenings: 10,
      parts: [50],
      age: 4,
      de: {
        title: 'Ottilie und der Donner',
        subtitle: 'Ein lautes Stück für leise Kinder',
        teaser: `Ottilie fürchtet sich vor Gewitter. Eines Nachts klopft der Donner an, denn er
          fürchtet sich vor Ottilie.`,
        text: `Mit Donnerblech, Regenrohr und vierhundert Erbsen machen zwei Musiker ein ganzes
          Unwetter und zeigen dabei, wie es geht. Die lauteste Stelle wird vorher angekündigt,
          Ohrenschützer hängen an jedem Sitz.`,
      },
      en: {
        title: 'Ottilie and the Thunder',
        subtitle: 'A loud play for quiet children',
        teaser: `Ottilie is afraid of thunderstorms. One night the thunder knocks at her door,
          because it is afraid of Ottilie.`,
        text: `With a thunder sheet, a rain pipe and four hundred peas, two musicians make an entire
          storm and show you how it is done. The loudest moment is announced beforehand, and there
          are ear defenders on every seat.`,
      },
      cast: [
        ['Nele Fridriksen', 'Ottilie'],
        ['Hannes Blohmberg', 'Der Donner', 'The thunder'],
      ],
    },
    {
      id: 803,
      genre: 'family',
      tags: ['signed'],
      from: 10,
      on: ['Tue', 'Sat'],
      evenings: 8,
      parts: [45],
      age: 3,
      de: {
        title: 'Der Bär, der das Licht ausmachte',
        subtitle: 'Gutenachtstück am helllichten Tag',
        teaser: `Der Bär will schlafen, aber überall brennt noch etwas: eine Laterne, ein
          Kühlschrank, der Mond. Er geht los und macht aus.`,
        text: `Auf der Bühne wird es nach und nach dunkel, und weil alle dabei zusehen, ist das
          überhaupt nicht schlimm. Am Ende leuchtet noch genau ein Ding. Verraten wird es nicht.`,
      },
      en: {
        title: 'The Bear Who Switched Off the Lights',
        subtitle: 'A bedtime play in broad daylight',
        teaser: `The bear wants to sleep, but something is still shining everywhere: a street lamp,
          a fridge, the moon. He sets out to switch them off.`,
        text: `Little by little the stage grows dark, and because we all watch it happen, that is
          not frightening at all. In the end exactly one thing is still glowing. We are not telling.`,
      },
      cast: [
        ['Hannes Blohmberg', 'Der Bär', 'The bear'],
        ['Malin Osterrieder', 'Regie', 'Director'],
      ],
    },
    {
      id: 804,
      genre: 'family',
      tags: ['firstEver'],
      from: 25,
      on: ['Wed', 'Sat', 'Sun'],
      evenings: 9,
      isPremiere: true,
      parts: [60],
      age: 6,
      de: {
        title: 'Wer hat den Klecks gesehen?',
        subtitle: 'Detektivgeschichte in fünf Farben',
        teaser: `Aus dem Museum ist ein Klecks verschwunden. Das Bild ist seitdem furchtbar
          ordentlich, und Kommissarin Kreide findet: So kann es nicht bleiben.`,
        text: `Das Publikum bekommt Lupen und drei falsche Spuren. Gemalt wird live, und zwar auf
          alles. Die Farbe ist auswaschbar, wir haben es an der Intendantin getestet.`,
      },
      en: {
        title: 'Who Has Seen the Blot?',
        subtitle: 'A detective story in five colours',
        teaser: `A blot has vanished from the museum. The painting has been terribly tidy ever
          since, and Inspector Chalk thinks it cannot stay that way.`,
        text: `The audience gets magnifying glasses and three false leads. There is live painting,
          on everything. The paint washes out; we tested it on the artistic director.`,
      },
      cast: [
        ['Nele Fridriksen', 'Kommissarin Kreide', 'Inspector Chalk'],
        ['Jakob Sternhagen', 'Der Museumswärter', 'The museum guard'],
        ['Hannes Blohmberg', 'Der Klecks', 'The blot'],
      ],
    },
    {
      id: 805,
      genre: 'family',
      tags: ['wordless'],
      from: 4,
      on: ['Fri', 'Sun'],
      evenings: 9,
      returns: true,
      parts: [50],
      age: 4,
      de: {
        title: 'Zirkus Hosentasche',
        subtitle: 'Die kleinste Manege der Stadt',
        teaser: `Ein Elefant aus einem Handschuh, ein Hochseil aus Zahnseide, ein Salto, den man
          durch ein Opernglas betrachten muss.`,
        text: `Jakob Sternhagen hat seinen ganzen Zirkus in der Hose und verliert nie etwas daraus,
          außer manchmal die Geduld mit dem Floh. Eine Kamera überträgt die Manege auf die große
          Leinwand. Ganz ohne Worte, für Kinder jeder Sprache.`,
        press: { quote: 'Ganz großer Zirkus, vier Zentimeter hoch.', source: 'Kanalzeitung' },
      },
      en: {
        title: 'Pocket Circus',
        subtitle: 'The smallest ring in town',
        teaser: `An elephant made from a glove, a high wire of dental floss, a somersault you have
          to watch through opera glasses.`,
        text: `Jakob Sternhagen keeps his entire circus in his trousers and never loses any of it,
          except now and then his patience with the flea. A camera shows the ring on the big screen.
          Without a word, for children of every language.`,
        press: { quote: 'Truly great circus, four centimetres tall.', source: 'Kanalzeitung' },
      },
      cast: [['Jakob Sternhagen', 'Direktor und Elefant', 'Ringmaster and elephant']],
    },
  ],
};
