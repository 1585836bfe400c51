/*
 * Describes a theatre and its seven productions as one constant object, which does no work when it
 * is loaded beyond building itself. Values at the top apply to the house, and a production adds
 * only what differs: two of them bring their own `prices`, and three name a `booking` variant.
 * Optional fields such as `tags`, `returns`, `isPremiere` and `press` are left out where they
 * don't apply, not set to false or empty. Where a press quote exists it appears in German and in
 * English, with the same source in both.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Some texts depend on other entries and have to change with them. The text of 304 quotes the
 * title of 301 in each language, so renaming that play means editing both productions. The cast of
 * 303 shares out doors 1 to 7 with none left over, matching its title. For times, 305 plays on Wed
 * and Sun, which `starts` maps to 19:30 and 18:00; a day without an entry there, such as Mon, has
 * no time to take. Template strings keep their line breaks and indentation, so the wording
 * contains them as white space.
 */
export const theaterAmKran: House = {
  id: 3,
  name: 'Theater am Kran',
  region: BERLIN,
  address: 'Uferzeile 18, 10317 Berlin',
  position: [52.4968, 13.4866],
  phone: '+49 30 23125 303',
  email: 'karten@theater-am-kran.example',
  starts: { Tue: '19:30', Wed: '19:30', Thu: '19:30', Fri: '19:30', Sat: '19:30', Sun: '18:00' },
  prices: [48, 38, 28, 16],
  de: {
    teaser: `Schauspiel im alten Osthafen. Das Ensemble schreibt mit, das Publikum redet mit, und
      der Kran draußen ist noch in Betrieb.`,
    text: `Wenn während der Vorstellung ein Schiff entladen wird, halten die Schauspieler kurz inne.
      Das steht so im Mietvertrag. Nach jeder Freitagsvorstellung sitzt das Ensemble an der Bar und
      beantwortet Fragen, auch die unangenehmen.`,
  },
  en: {
    teaser: `Drama in the old eastern port. The ensemble helps to write, the audience helps to
      argue, and the crane outside still works.`,
    text: `When a ship is unloaded during a performance, the actors pause for a moment. It says so
      in the lease. After every Friday performance the ensemble sits at the bar and answers
      questions, including the awkward ones.`,
  },
  productions: [
    {
      id: 301,
      genre: 'theatre',
      from: 1,
      on: ['Tue', 'Thu', 'Fri'],
      evenings: 7,
      parts: [95],
      age: 14,
      de: {
        title: 'Der Rauchmelder',
        subtitle: 'Komödie von Hauke Sternitz',
        teaser: `In einer Wohngemeinschaft piept es. Vier Menschen, eine Leiter und die Frage, wer
          eigentlich die Batterien kauft.`,
        text: `Aus dem kleinsten denkbaren Problem baut Hauke Sternitz eine Komödie über Arbeit,
          Liebe und Nebenkosten. Das Piepen kommt alle 47 Sekunden, und das Ensemble hat den ganzen
          Text darauf gelegt wie auf einen Herzschlag. Hörprobe im Foyer, auf eigene Gefahr.`,
        press: {
          quote: 'Nach zehn Minuten lacht man schon, bevor es piept.',
          source: 'Morgenpult',
        },
      },
      en: {
        title: 'The Smoke Alarm',
        subtitle: 'Comedy by Hauke Sternitz',
        teaser: `Something is beeping in a shared flat. Four people, one ladder, and the question of
          who actually buys the batteries.`,
        text: `From the smallest problem imaginable Hauke Sternitz builds a comedy about work, love
          and the service charge. The beep comes every 47 seconds, and the ensemble has set the
          entire text to it as if to a heartbeat. You can listen to a sample in the foyer, at your
          own risk.`,
        press: { quote: 'Ten minutes in, you laugh before it beeps.', source: 'Morgenpult' },
      },
      cast: [
        ['Fenja Albrandt', 'Kim'],
        ['Oskar Lindwurm', 'Tobi'],
        ['Mirjam Sadowa', 'Die Hauptmieterin', 'The leaseholder'],
        ['Jasper Okonedo-Rehm', 'Der Neue', 'The new one'],
        ['Vera Kaltenmoor', 'Regie', 'Director'],
      ],
    },
    {
      id: 302,
      genre: 'theatre',
      tags: ['signed'],
      from: 3,
      on: ['Wed', 'Sat'],
      evenings: 6,
      parts: [60, 20, 50],
      age: 12,
      booking: 'friends',
      de: {
        title: 'Onkel Ferro verkauft das Meer',
        subtitle: 'Volksstück von Amalia Brückner-Tan',
        teaser: `Onkel Ferro hat einen Stempel, einen Sonnenschirm und einen Käufer. Was er nicht
          hat, ist das Meer.`,
        text: `Ein Dorf sieht zu, wie sein größter Lügner recht behält: Der Kaufvertrag ist gültig,
          und plötzlich kostet Schwimmen Eintritt. Amalia Brückner-Tan hat die Geschichte von ihrer
          Großmutter, die sie von Ferro selbst hatte. Gespielt wird in dreißig Tonnen Sand.`,
      },
      en: {
        title: 'Uncle Ferro Sells the Sea',
        subtitle: 'Folk play by Amalia Brückner-Tan',
        teaser: `Uncle Ferro has a rubber stamp, a parasol and a buyer. What he does not have is the
          sea.`,
        text: `A village watches its greatest liar turn out to be right: the contract is valid, and
          suddenly there is an entrance fee for swimming. Amalia Brückner-Tan has the story from her
          grandmother, who had it from Ferro himself. Played in thirty tonnes of sand.`,
      },
      cast: [
        ['Edgar Vollrath-Niemi', 'Onkel Ferro', 'Uncle Ferro'],
        ['Mirjam Sadowa', 'Die Käuferin', 'The buyer'],
        ['Oskar Lindwurm', 'Bürgermeister', 'Mayor'],
        ['Fenja Albrandt', 'Nichte Pilar', 'Pilar, his niece'],
      ],
    },
    {
      id: 303,
      genre: 'theatre',
      tags: ['described'],
      from: 0,
      on: ['Tue', 'Wed', 'Fri', 'Sat'],
      evenings: 13,
      parts: [110],
      age: 14,
      de: {
        title: 'Sieben Türen',
        subtitle: 'Kriminalstück in einem Flur von Vera Kaltenmoor',
        teaser: `Ein Flur, sieben Türen, ein Paket ohne Absender. Hinter jeder Tür wohnt jemand, der
          schwört, es nicht bestellt zu haben.`,
        text: `Vera Kaltenmoor erzählt den Abend siebenmal, jedes Mal durch eine andere Tür. Was
          beim ersten Mal wie ein Streit klingt, ist beim dritten eine Geburtstagsüberraschung und
          beim sechsten ein Beweis. Die Reihenfolge der Türen wird vor jeder Vorstellung ausgelost.`,
        press: {
          quote: 'Beim Hinausgehen sieht man die eigenen Nachbarn anders an.',
          source: 'Der Zwischenakt',
        },
      },
      en: {
        title: 'Seven Doors',
        subtitle: 'A mystery in one corridor by Vera Kaltenmoor',
        teaser: `One corridor, seven doors, a parcel without a sender. Behind each door lives
          somebody who swears they never ordered it.`,
        text: `Vera Kaltenmoor tells the evening seven times, each time through a different door.
          What sounds like a quarrel at first is a birthday surprise on the third hearing and
          evidence on the sixth. The order of the doors is drawn by lot before every performance.`,
        press: {
          quote: 'You go home and look at your neighbours differently.',
          source: 'Der Zwischenakt',
        },
      },
      cast: [
        ['Fenja Albrandt', 'Tür 1 und 4', 'Doors 1 and 4'],
        ['Jasper Okonedo-Rehm', 'Tür 2', 'Door 2'],
        ['Mirjam Sadowa', 'Tür 3 und 7', 'Doors 3 and 7'],
        ['Edgar Vollrath-Niemi', 'Tür 5', 'Door 5'],
        ['Oskar Lindwurm', 'Tür 6', 'Door 6'],
        ['Vera Kaltenmoor', 'Text und Regie', 'Text and director'],
      ],
    },
    {
      id: 304,
      genre: 'theatre',
      from: 11,
      on: ['Thu', 'Sat'],
      evenings: 6,
      isPremiere: true,
      parts: [75, 20, 55],
      age: 12,
      de: {
        title: 'Protokoll einer Hochzeit',
        subtitle: 'Gesellschaftskomödie von Hauke Sternitz',
        teaser: `Die Standesbeamtin schreibt mit, und zwar alles. Als das Protokoll versehentlich
          verlesen wird, sind die Ringe noch nicht getauscht.`,
        text: `Nach dem „Rauchmelder“ hat Hauke Sternitz dem Ensemble ein Fest geschrieben, bei dem
          achtzig Gäste erwähnt werden und neun auftreten. Den Kuchen backt jeden Abend die
          Requisite. Er wird nach der Vorstellung verteilt, sofern er den zweiten Akt übersteht.`,
      },
      en: {
        title: 'Minutes of a Wedding',
        subtitle: 'Comedy of manners by Hauke Sternitz',
        teaser: `The registrar takes minutes, and she takes down everything. When they are read out
          by mistake, the rings have not been exchanged yet.`,
        text: `After “The Smoke Alarm”, Hauke Sternitz has written the ensemble a party at which
          eighty guests are mentioned and nine appear. The props department bakes a cake every
          night. It is shared out afterwards, provided it survives act two.`,
      },
      cast: [
        ['Mirjam Sadowa', 'Die Standesbeamtin', 'The registrar'],
        ['Fenja Albrandt', 'Die Braut', 'The bride'],
        ['Jasper Okonedo-Rehm', 'Der Bräutigam', 'The groom'],
        ['Edgar Vollrath-Niemi', 'Zwei Schwiegerväter', 'Two fathers-in-law'],
        ['Lene Harmsdorf', 'Regie', 'Director'],
      ],
    },
    {
      id: 305,
      genre: 'theatre',
      tags: ['surtitles'],
      from: 6,
      on: ['Wed', 'Sun'],
      evenings: 6,
      returns: true,
      parts: [90],
      age: 16,
      prices: [32, 24, 14],
      booking: 'quotas',
      de: {
        title: 'Die Frau, die mitschrieb',
        subtitle: 'Solo für Mirjam Sadowa',
        teaser: `Eine Dolmetscherin sitzt zwischen zwei Männern, die über eine Grenze verhandeln.
          Sie beginnt, besser zu übersetzen, als die beiden sprechen.`,
        text: `Mirjam Sadowa spielt alle drei und wechselt dabei so schnell die Seiten, dass man sie
          irgendwann gleichzeitig hört. Der Text von Lene Harmsdorf beruht auf Gesprächen mit elf
          Dolmetscherinnen. Keine von ihnen wollte genannt werden, alle kamen zur Premiere.`,
        press: {
          quote: 'Ein Abend, der auf einem einzigen Stuhl Platz hat und danach im ganzen Kopf.',
          source: 'Kanalzeitung',
        },
      },
      en: {
        title: 'The Woman Taking Notes',
        subtitle: 'A solo for Mirjam Sadowa',
        teaser: `An interpreter sits between two men negotiating a border. She begins to translate
          better than they speak.`,
        text: `Mirjam Sadowa plays all three and changes sides so fast that at some point you hear
          them at once. Lene Harmsdorf’s text is based on conversations with eleven interpreters.
          None of them wanted to be named; all of them came to the opening night.`,
        press: {
          quote: 'It fits on a single chair, and afterwards it fills your head.',
          source: 'Kanalzeitung',
        },
      },
      cast: [
        ['Mirjam Sadowa', 'Alle drei', 'All three'],
        ['Lene Harmsdorf', 'Text und Regie', 'Text and director'],
      ],
    },
    {
      id: 306,
      genre: 'theatre',
      tags: ['firstEver'],
      from: 30,
      on: ['Fri', 'Sat', 'Sun'],
      evenings: 8,
      isPremiere: true,
      parts: [100],
      age: 10,
      de: {
        title: 'Kleine Geschichte der Schwerkraft',
        subtitle: 'Von und mit dem Ensemble',
        teaser: `Warum fällt eigentlich alles herunter, auch Menschen, auch Regierungen, auch das
          Brot mit der Butter nach unten? Sechs Versuche mit Netz.`,
        text: `Das Ensemble hat drei Monate lang Dinge fallen lassen und Buch geführt. Daraus ist
          ein Abend geworden zwischen Vorlesung, Slapstick und einer stillen Szene über einen
          Dachdecker, die man nicht vergisst. Eine Physikerin war bei allen Proben dabei und hat nur
          zweimal widersprochen.`,
      },
      en: {
        title: 'A Short History of Gravity',
        subtitle: 'Devised and performed by the ensemble',
        teaser: `Why does everything fall: people, governments, toast with the buttered side down?
          Six experiments, with a net.`,
        text: `The ensemble spent three months dropping things and keeping records. The result is
          part lecture, part slapstick, with a quiet scene about a roofer that stays with you. A
          physicist attended all rehearsals and objected only twice.`,
      },
      cast: [
        ['Fenja Albrandt', 'Versuch 1', 'Experiment 1'],
        ['Oskar Lindwurm', 'Versuch 2', 'Experiment 2'],
        ['Edgar Vollrath-Niemi', 'Der Dachdecker', 'The roofer'],
        ['Vera Kaltenmoor', 'Regie', 'Director'],
      ],
    },
    {
      id: 307,
      genre: 'theatre',
      from: 9,
      on: ['Tue', 'Fri'],
      evenings: 5,
      parts: [80],
      age: 12,
      prices: [22],
      booking: 'blocks',
      de: {
        title: 'Hausordnung, Paragraf 9',
        subtitle: 'Eine Versammlung mit Abstimmung',
        teaser: `Das Publikum ist die Eigentümergemeinschaft, auf der Tagesordnung steht ein
          Apfelbaum. Es wird wirklich abgestimmt.`,
        text: `Je nach Ergebnis geht der Abend anders aus; neun Schlüsse sind geprobt, sieben wurden
          bisher gebraucht. Man kann sich enthalten, muss es dann aber begründen. Protokoll führt
          Oskar Lindwurm, und er ist streng.`,
        press: {
          quote: 'Demokratie mit Apfelsaft. Ich war dagegen und würde wieder hingehen.',
          source: 'Morgenpult',
        },
      },
      en: {
        title: 'House Rules, Section 9',
        subtitle: 'A meeting, with a vote',
        teaser: `The audience is the owners’ association, the agenda is an apple tree. The vote is
          real.`,
        text: `The evening ends differently depending on the result; nine endings have been
          rehearsed, seven have been needed so far. You may abstain, but you will have to say why.
          Oskar Lindwurm takes the minutes, and he is strict.`,
        press: {
          quote: 'Democracy with apple juice. I voted against it and would go again.',
          source: 'Morgenpult',
        },
      },
      cast: [
        ['Oskar Lindwurm', 'Der Verwalter', 'The manager'],
        ['Fenja Albrandt', 'Erdgeschoss links', 'Ground floor, left'],
        ['Jasper Okonedo-Rehm', 'Dachgeschoss', 'Attic flat'],
      ],
    },
  ],
};
