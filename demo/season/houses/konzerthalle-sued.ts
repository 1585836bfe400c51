/*
 * Describes a Berlin concert hall and its six concerts in one constant that is built on load and
 * calls nothing. The house gives five price levels and one start time per weekday; two concerts
 * replace the prices with shorter lists, and none replaces the times. Beside the usual title and
 * description, most concerts list the works played, once in German and once in English inside the
 * language blocks. No concert has an `age`, so that field cannot be assumed when these entries are
 * handled together with family or cabaret productions. The region is an imported constant, which
 * keeps Berlin houses pointing at the same value.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * Price lists run from highest to lowest and differ in length: 704 has three levels and 705 just
 * one, so code must not index them by the house's five. The `programme` arrays in `de` and `en`
 * keep the same works in the same order, so an added piece belongs at the same place in both; 706
 * has no such array in either language. `saleFrom` appears only on 706, where 14 lies below its
 * `from` of 40, and `demand` only on 703. Titles and quotes use typographic marks, since a
 * straight apostrophe would end a single-quoted string. `position` is latitude first, then
 * longitude.
 */
export const konzerthalleSued: House = {
  id: 7,
  name: 'Konzerthalle Süd',
  region: BERLIN,
  address: 'Klangallee 1, 12101 Berlin',
  position: [52.4769, 13.3912],
  phone: '+49 30 23125 707',
  email: 'karten@konzerthalle-sued.example',
  starts: { Tue: '19:00', Wed: '19:00', Thu: '19:00', Fri: '19:00', Sat: '19:00', Sun: '11:00' },
  prices: [72, 58, 44, 30, 15],
  de: {
    teaser: `2.500 Plätze rund um das Orchester, keiner weiter als 28 Meter vom Dirigentenpult
      entfernt. Hier hört man auch, was nicht gespielt wird.`,
    text: `Der Saal steht auf Federn, weil unter ihm die Bahn fährt. Das Sinfonieorchester Süd ist
      hier zu Hause und probt donnerstags um zehn bei offenen Türen; der Eintritt kostet einen Euro
      und Stille.`,
  },
  en: {
    teaser: `2,500 seats around the orchestra, none more than 28 metres from the podium. You can
      even hear what is not being played.`,
    text: `The hall rests on springs because trains run beneath it. It is home to the
      Sinfonieorchester Süd, which rehearses on Thursdays at ten with the doors open; admission is
      one euro and your silence.`,
  },
  productions: [
    {
      id: 701,
      genre: 'concert',
      from: 8,
      on: ['Sun'],
      evenings: 3,
      parts: [45, 25, 40],
      de: {
        title: 'Vier Jahreszeiten einer Baustelle',
        subtitle: 'Sinfonieorchester Süd, Leitung: Hedvig Lauritz',
        teaser: `Bent Okkelmann hat ein Jahr lang neben seinem Fenster einen Bahnhof wachsen gehört.
          Daraus wurde eine Sinfonie mit Richtfest.`,
        text: `Der Frühling beginnt mit Presslufthammer und Amsel, der Winter ruht unter einer Plane
          aus Streichern. Für das Richtfest im dritten Satz kommt der Betriebschor der
          Verkehrsbetriebe dazu, achtzig Stimmen in Warnwesten.`,
        programme: [
          'Rosalind Terhoeven: Kleine Suite für große Pausen',
          'Bent Okkelmann: Vier Jahreszeiten einer Baustelle',
        ],
      },
      en: {
        title: 'Four Seasons of a Building Site',
        subtitle: 'Sinfonieorchester Süd, conducted by Hedvig Lauritz',
        teaser: `For a year Bent Okkelmann listened to a railway station growing outside his window.
          It became a symphony, with a topping-out ceremony.`,
        text: `Spring begins with a pneumatic drill and a blackbird; winter rests under a tarpaulin
          of strings. For the topping-out in the third movement the transport workers’ choir joins
          in, eighty voices in high-visibility vests.`,
        programme: [
          'Rosalind Terhoeven: Little Suite for Long Rests',
          'Bent Okkelmann: Four Seasons of a Building Site',
        ],
      },
      cast: [
        ['Hedvig Lauritz', 'Leitung', 'Conductor'],
        ['Sinfonieorchester Süd', 'Orchester', 'Orchestra'],
        ['Chor der Verkehrsbetriebe', 'Chor', 'Chorus'],
      ],
    },
    {
      id: 702,
      genre: 'concert',
      from: 0,
      on: ['Thu', 'Fri', 'Sat'],
      evenings: 8,
      parts: [40, 25, 50],
      de: {
        title: 'Sturm & Stille',
        subtitle: 'Sinfonieorchester Süd mit Ophelia Brandsæter, Violine',
        teaser: `Erst ein Violinkonzert, das mit dem Orkan anfängt, dann eine Sinfonie, die sich
          neunzehn Minuten Zeit nimmt, um zu verstummen. Dazwischen Pause und ein Getränk.`,
        text: `Ophelia Brandsæter spielt das Konzert von Rosalind Terhoeven auswendig und barfuß,
          weil sie den Pauken über den Boden zuhört. In der „Windstillen“ verlassen die Musikerinnen
          und Musiker nacheinander ihre Pulte. Der letzte Ton gehört der Harfe, und geklatscht wird
          erst, wenn Hedvig Lauritz die Hand senkt.`,
        programme: [
          'Rosalind Terhoeven: Violinkonzert „Orkan“',
          'Caspar Wendtland: Sinfonie Nr. 3, „Die Windstille“',
        ],
        press: {
          quote: 'Selten hat ein ganzer Saal so gern den Atem angehalten.',
          source: 'Tonspur',
        },
      },
      en: {
        title: 'Storm & Silence',
        subtitle: 'Sinfonieorchester Süd with Ophelia Brandsæter, violin',
        teaser: `First a violin concerto that opens with the hurricane, then a symphony that takes
          nineteen minutes to fall silent. In between, an interval and a drink.`,
        text: `Ophelia Brandsæter plays Rosalind Terhoeven’s concerto by heart and barefoot, because
          she listens to the timpani through the floor. In “The Calm” the players leave their desks
          one by one. The last note belongs to the harp, and nobody claps until Hedvig Lauritz
          lowers her hand.`,
        programme: [
          'Rosalind Terhoeven: Violin Concerto “Hurricane”',
          'Caspar Wendtland: Symphony No. 3, “The Calm”',
        ],
        press: {
          quote: 'Seldom has an entire hall held its breath so gladly.',
          source: 'Tonspur',
        },
      },
      cast: [
        ['Ophelia Brandsæter', 'Violine', 'Violin'],
        ['Hedvig Lauritz', 'Leitung', 'Conductor'],
        ['Sinfonieorchester Süd', 'Orchester', 'Orchestra'],
      ],
    },
    {
      id: 703,
      genre: 'concert',
      from: 15,
      on: ['Fri', 'Sat'],
      evenings: 4,
      returns: true,
      demand: 'high',
      parts: [75],
      de: {
        title: 'Das Meer bei Nacht',
        subtitle: 'Konzert im Dunkeln',
        teaser: `Das Licht geht aus und bleibt aus. Sechzig Streicher verteilen sich im Saal, und
          man weiß nicht, wer neben einem spielt.`,
        text: `Caspar Wendtland schrieb das Stück für Nächte an Deck: Wellen wandern durch die
          Reihen, irgendwo schlägt eine Boje. Die Musiker spielen ohne Noten. Wer hinausmöchte, hebt
          das Leuchtband am Handgelenk, und jemand kommt.`,
        programme: ['Caspar Wendtland: Das Meer bei Nacht, für sechzig Streicher im Dunkeln'],
      },
      en: {
        title: 'The Sea at Night',
        subtitle: 'A concert in the dark',
        teaser: `The lights go out and stay out. Sixty string players spread through the hall, and
          you do not know who is playing next to you.`,
        text: `Caspar Wendtland wrote it for nights on deck: waves travel through the rows,
          somewhere a buoy is ringing. The musicians play without scores. If you want to leave,
          raise the luminous band on your wrist and somebody will come.`,
        programme: ['Caspar Wendtland: The Sea at Night, for sixty strings in the dark'],
      },
      cast: [
        ['Streicher des Sinfonieorchesters Süd', 'Orchester', 'Orchestra'],
        ['Hedvig Lauritz', 'Einstudierung', 'Musical preparation'],
      ],
    },
    {
      id: 704,
      genre: 'concert',
      from: 4,
      on: ['Tue'],
      evenings: 3,
      parts: [40, 20, 35],
      prices: [36, 26, 15],
      de: {
        title: 'Quartett Halmstein',
        subtitle: 'Briefe, die nie ankamen',
        teaser: `Vier Streichquartette, vier Briefe ohne Empfänger. Vor jedem Satz liest eine
          Postbotin vor, was auf dem Umschlag stand.`,
        text: `Das Quartett Halmstein hat Komponistinnen und Komponisten gebeten, auf echte
          unzustellbare Post zu antworten. Der kürzeste Satz dauert vierzig Sekunden und ist eine
          Entschuldigung.`,
        programme: [
          'Nora Elmsfeld: Empfänger unbekannt',
          'Bent Okkelmann: Zurück an Absender',
          'Tilda Wohlleben: Porto fehlt',
          'Rosalind Terhoeven: Ohne Anschrift',
        ],
        press: { quote: 'Kammermusik mit Nachsendeantrag.', source: 'Morgenpult' },
      },
      en: {
        title: 'Quartett Halmstein',
        subtitle: 'Letters that never arrived',
        teaser: `Four string quartets, four letters without an addressee. Before each movement a
          postwoman reads out what was on the envelope.`,
        text: `Quartett Halmstein asked composers to reply to real undeliverable mail. The shortest
          movement lasts forty seconds and is an apology.`,
        programme: [
          'Nora Elmsfeld: Addressee Unknown',
          'Bent Okkelmann: Back to Sender',
          'Tilda Wohlleben: Postage Due',
          'Rosalind Terhoeven: No Address',
        ],
        press: { quote: 'Chamber music with a forwarding order.', source: 'Morgenpult' },
      },
      cast: [
        ['Quartett Halmstein', 'Streichquartett', 'String quartet'],
        ['Gudrun Altenburg-Mo', 'Postbotin', 'Postwoman'],
      ],
    },
    {
      id: 705,
      genre: 'concert',
      from: 22,
      on: ['Sat'],
      evenings: 3,
      parts: [60],
      prices: [20],
      de: {
        title: 'Orgel für Anfänger',
        subtitle: 'Ein Instrument mit 4.812 Pfeifen stellt sich vor',
        teaser: `Organist Levin Strathmann spielt, erklärt und lässt ausprobieren. Die tiefste
          Pfeife hört man nicht, man spürt sie im Knie.`,
        text: `Nach einer Stunde kennt man den Unterschied zwischen Gemshorn und Nachthorn und weiß,
          warum im Inneren der Orgel ein Fahrrad steht. Für die Führung danach bitte flache Schuhe
          tragen.`,
        programme: ['Levin Strathmann: Improvisationen über Themen aus dem Publikum'],
      },
      en: {
        title: 'Organ for Beginners',
        subtitle: 'An instrument with 4,812 pipes introduces itself',
        teaser: `Organist Levin Strathmann plays, explains and lets you try. You do not hear the
          lowest pipe; you feel it in your knee.`,
        text: `After an hour you can tell a Gemshorn from a Nachthorn, and you know why there is a
          bicycle inside the organ. Please wear flat shoes for the tour afterwards.`,
        programme: ['Levin Strathmann: Improvisations on themes from the audience'],
      },
      cast: [['Levin Strathmann', 'Orgel', 'Organ']],
    },
    {
      id: 706,
      genre: 'concert',
      tags: ['firstEver'],
      from: 40,
      on: ['Thu', 'Fri'],
      evenings: 4,
      parts: [50, 25, 55],
      saleFrom: 14,
      de: {
        title: 'Neun Uraufführungen und ein Walzer',
        subtitle: 'Das Orchester spielt, was gestern fertig wurde',
        teaser: `Neun Komponistinnen und Komponisten unter dreißig, neun Stücke zu fünf Minuten. Der
          Walzer ist zur Erholung.`,
        text: `Hedvig Lauritz dirigiert jedes Werk zweimal, weil man beim ersten Mal zu beschäftigt
          ist. Danach stimmt der Saal ab, welches ins Repertoire kommt. Im letzten Jahr gewann ein
          Stück für Orchester und Kaffeemaschine; die Maschine ist inzwischen fest angestellt.`,
      },
      en: {
        title: 'Nine Premieres and a Waltz',
        subtitle: 'The orchestra plays what was finished yesterday',
        teaser: `Nine composers under thirty, nine pieces of five minutes each. The waltz is there
          to help you recover.`,
        text: `Hedvig Lauritz conducts every work twice, because the first time you are too busy.
          Then the hall votes on which one joins the repertoire. Last year’s winner was for
          orchestra and coffee machine; the machine is now on the payroll.`,
      },
      cast: [
        ['Hedvig Lauritz', 'Leitung', 'Conductor'],
        ['Sinfonieorchester Süd', 'Orchester', 'Orchestra'],
      ],
    },
  ],
};
