/*
 * Describes a partner club in Lisbon that is filed under the Berlin region, with one production
 * playing on two evenings of the week. Region and local time therefore do not go together here,
 * and the record names its own time zone. Code that works with its start times has to use that
 * zone and not infer one from the region.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * `starts` is Lisbon wall-clock time, as both teasers tell the visitor. Lisbon is one hour behind
 * Berlin, so 21:30 there is 22:30 in Berlin. Read as minutes, the parts 50 + 20 + 50 make 120 and
 * end the evening at 23:30 local time, which is already 00:30 of the next day in Berlin; a date
 * taken in the wrong zone can thus be off by one. The longitude is negative because the place lies
 * west of Greenwich.
 */
export const clubeMare: House = {
  id: 14,
  name: 'Clube Maré',
  region: BERLIN,
  zone: 'Europe/Lisbon',
  address: 'Rua das Marés 3, 1100-071 Lissabon',
  position: [38.7104, -9.1297],
  phone: '+351 21 555 0114',
  email: 'ola@clube-mare.example',
  starts: { Fri: '21:30', Sat: '21:30' },
  prices: [28, 18],
  booking: 'freeSeating',
  de: {
    teaser: `Der Partnerclub der Kolonnade, zwei Straßen über dem Tejo. Alle Zeiten sind die von
      Lissabon.`,
    text: `Wer übers Wochenende dort ist, sitzt hier richtig: vierzig Stühle, keine Bühne, und die
      Musik beginnt, wenn das letzte Gespräch von selbst aufhört. Freie Platzwahl.`,
  },
  en: {
    teaser: `The Kolonnade's partner club, two streets above the Tagus. All times are those of
      Lisbon.`,
    text: `If you are there for the weekend, this is the place to sit: forty chairs, no stage, and
      the music begins when the last conversation ends by itself. Sit where you like.`,
  },
  productions: [
    {
      id: 1401,
      genre: 'jazz',
      from: 5,
      on: ['Fri', 'Sat'],
      evenings: 6,
      returns: true,
      parts: [50, 20, 50],
      de: {
        title: 'Ebbe in Moll',
        subtitle: 'Gitarre, Stimme und ein offenes Fenster',
        teaser: `Inês Calado singt von Leuten, die fast geblieben wären. Durch das offene Fenster
          spielt der Hafen mit.`,
        text: `Das Programm entstand in einem Sommer, in dem die Fenster nicht mehr zugingen. Seither
          gehören Möwen, Fähren und einmal eine Hochzeit dazu. Jeder Abend endet mit einem Lied, das
          sich jemand im Raum wünscht.`,
        press: { quote: 'So leise, dass man die Flut hört.', source: 'Tonspur' },
      },
      en: {
        title: 'Low Tide in Minor',
        subtitle: 'Guitar, a voice and an open window',
        teaser: `Inês Calado sings of people who almost stayed. Through the open window the harbour
          plays along.`,
        text: `The programme was made in a summer when the windows would no longer close. Gulls,
          ferries and once a wedding have been part of it since. Every evening ends with a song that
          somebody in the room asks for.`,
        press: { quote: 'So quiet that you hear the tide.', source: 'Tonspur' },
      },
      cast: [
        ['Inês Calado', 'Gesang', 'Vocals'],
        ['Duarte Falésia', 'Gitarre', 'Guitar'],
      ],
    },
  ],
};
