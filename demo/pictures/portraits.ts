/** People, flat and without faces, of the posters' family. */
const wrap = (background: string, content: string) =>
  `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 120 120" width="120" height="120"><rect width="120" height="120" fill="${background}"/>${content}</svg>`;
const bust = (colour: string) =>
  `<path fill="${colour}" d="M12 124C13 98 34 88 60 88s47 10 48 36Z"/>`;
const neck = (shade: string) =>
  `<path fill="${shade}" d="M49 64h22v24c0 7-5 11-11 11s-11-4-11-11Z"/>`;
const head = (skin: string) =>
  `<path fill="${skin}" d="M41 46c0-14 8-22 19-22s19 8 19 22c0 16-8 30-19 30S41 62 41 46Z"/>`;
const PORTRAITS: Record<string, string> = {
  mira: wrap(
    '#f2b34b',
    `<path fill="#2a1420" d="M60 13c-22 0-31 15-31 34 0 18-3 30-7 40 10 8 66 8 76 0-4-10-7-22-7-40 0-19-9-34-31-34Z"/>` +
      bust('#b3202f') +
      neck('#cf9470') +
      head('#eebd99') +
      `<path fill="#2a1420" d="M40 50c0-20 8-29 21-29 12 0 19 9 19 29-3-9-8-14-14-17-6 6-17 8-22 8-2 2-3 5-4 9Z"/>`,
  ),
  jonas: wrap(
    '#14708a',
    bust('#f6ead2') +
      neck('#b97a55') +
      head('#d69a72') +
      `<path fill="#3a2016" d="M39 50c-4-20 6-32 22-32 15 0 24 10 20 32-1-7-3-11-6-14-10 2-22 1-30-3-3 4-5 9-6 17Z"/><path fill="#3a2016" d="M41 50c1 18 8 29 19 29s18-11 19-29c-2 6-5 9-8 10-6-3-16-3-22 0-3-1-6-4-8-10Z"/>`,
  ),
  amina: wrap(
    '#e8582c',
    `<path fill="#20605f" d="M60 12c-22 0-33 16-32 38 1 20 4 34-2 46h68c-6-12-3-26-2-46 1-22-10-38-32-38Z"/>` +
      bust('#1a4a56') +
      `<path fill="#20605f" d="M36 84c8 12 40 12 48 0l4 14c-14 10-42 10-56 0Z"/>` +
      `<path fill="#9a5f3f" d="M43 48c0-13 7-20 17-20s17 7 17 20c0 15-7 28-17 28S43 63 43 48Z"/>`,
  ),
  ruben: wrap(
    '#2c1653',
    bust('#f07fa0') +
      neck('#5a3424') +
      head('#7a4a32') +
      `<g fill="#160b10"><circle cx="44" cy="34" r="9"/><circle cx="52" cy="25" r="10"/><circle cx="64" cy="23" r="10"/><circle cx="75" cy="30" r="9"/><circle cx="79" cy="40" r="7"/><circle cx="41" cy="43" r="6"/><circle cx="60" cy="31" r="9"/></g>`,
  ),
  greta: wrap(
    '#8fc7c0',
    `<circle cx="60" cy="15" r="10" fill="#d9dce2"/>` +
      bust('#15181e') +
      neck('#dba78c') +
      head('#f3cbb2') +
      `<path fill="#e9ebef" d="M39 50c-3-20 6-31 21-31s24 11 21 31c-2-10-7-16-13-20-9 5-20 6-25 8-2 3-3 7-4 12Z"/>`,
  ),
  theo: wrap(
    '#ffe3b0',
    bust('#3874f5') +
      neck('#d59b78') +
      head('#ecb993') +
      `<path fill="#b3541e" d="M38 48c-5-12 0-22 8-24 6-9 26-9 32 1 7 4 7 14 3 23-1-6-3-10-6-12-8 4-22 0-28-4-5 3-8 8-9 16Z"/>`,
  ),
  lene: wrap(
    '#7a339c',
    `<path fill="#e6b34a" d="M60 14c-21 0-29 14-29 32v30c0 8 8 12 14 12h30c6 0 14-4 14-12V46c0-18-8-32-29-32Z"/>` +
      bust('#ffe1d6') +
      neck('#dca184') +
      head('#f1c3a7') +
      `<path fill="#e6b34a" d="M40 47c-1-18 7-27 20-27s21 9 20 27c-5-3-8-7-10-11-8 3-20 4-26 2-2 3-3 6-4 9Z"/>`,
  ),
};

/** A whole picture; undefined for somebody who has none. */
export const portrait = (name: string): string | undefined => PORTRAITS[name];
