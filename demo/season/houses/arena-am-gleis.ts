/*
 * Describes a large concert venue in Berlin as one constant object, with its single production
 * nested inside. The production names only weekdays, and the clock times stand in the house's
 * `starts`, so the two have to be read together. Visitor-facing prose exists twice, under `de` and
 * `en`, while numbers and days are stated once for both languages.
 */
import { House } from '../programme';
import { BERLIN } from '../regions';

/**
 * `position` is latitude first, then longitude; swapped, the pair would land far from Berlin. The
 * production plays on Sat and Sun, and `starts` turns that into 20:00 and 17:00. `Fri` has a time
 * too, though this production does not use it. Production ids are the house id times 100 plus a
 * running number, so 13 gives 1301. The seat count appears only in the prose, in both languages.
 */
export const arenaAmGleis: House = {
  id: 13,
  name: 'Arena am Gleis',
  region: BERLIN,
  address: 'Rangierstraße 1, 10243 Berlin',
  position: [52.5062, 13.4431],
  phone: '+49 30 23125 113',
  email: 'karten@arena-am-gleis.example',
  starts: { Fri: '20:00', Sat: '20:00', Sun: '17:00' },
  prices: [129, 98, 79, 56, 34],
  de: {
    teaser: `Zwölftausend Plätze und trotzdem ein Programm für Leute, die zuhören. Der Beifall ist
      bis zum Ostkreuz zu hören.`,
    text: `Die Halle war ein Ringlokschuppen, und wo die Drehscheibe lag, steht heute das Mischpult.
      Getränke kommen per Modelleisenbahn in die Unterränge. In die Oberränge kommt man selbst.`,
  },
  en: {
    teaser: `Twelve thousand seats, and still a programme for people who listen. The applause can be
      heard three stations away.`,
    text: `The hall used to be a roundhouse, and the mixing desk stands where the turntable was.
      Drinks reach the lower ring by model railway. The upper ring fetches its own.`,
  },
  productions: [
    {
      id: 1301,
      genre: 'concert',
      from: 20,
      on: ['Sat', 'Sun'],
      evenings: 4,
      parts: [60, 30, 70],
      de: {
        title: 'Sinfonie für vierhundert',
        subtitle: 'Alle Orchester der Stadt an einem Abend',
        teaser: `Vierhundert Musikerinnen und Musiker, elf Orchester, ein Taktstock. Wer zu spät
          einsetzt, fällt nicht auf. Wer zu früh einsetzt, schon.`,
        text: `Im ersten Teil spielen die Orchester nacheinander, im zweiten gleichzeitig und nach
          der Pause sogar dasselbe Stück. Dirigentin Helke Taubenrode steht auf einem Hubwagen,
          damit auch die hinteren Pulte sie sehen.`,
        press: { quote: 'Man hört es mit dem Brustkorb.', source: 'Kanalzeitung' },
      },
      en: {
        title: 'Symphony for Four Hundred',
        subtitle: 'Every orchestra in town on one evening',
        teaser: `Four hundred musicians, eleven orchestras, one baton. If you come in late, nobody
          notices. If you come in early, everybody does.`,
        text: `In the first part the orchestras play one after the other, in the second all at once,
          and after the interval even the same piece. Conductor Helke Taubenrode stands on a scissor
          lift so that the back desks can see her.`,
        press: { quote: 'You hear it with your ribcage.', source: 'Kanalzeitung' },
      },
      cast: [['Helke Taubenrode', 'Dirigentin', 'Conductor']],
    },
  ],
};
