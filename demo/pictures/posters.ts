/**
 * Event pictures for the demo season: one seed and one genre always give the same SVG text.
 * Square, without words, with the subject in the middle, so that every card may crop it.
 * Serve it as a file: ids repeat between pictures, so two of them do not belong into one document.
 */
export type Genre = keyof typeof STYLES;

type Random = () => number;
/** From the darkest to the lightest. */
type Palette = readonly [ground: string, deep: string, main: string, second: string, light: string];
interface Style {
  draw: (random: Random, palette: Palette) => string;
  palettes: readonly Palette[];
}

export const SIZE = 600;

const STYLES = {
  /** A parted curtain, a moon, one singer. */
  opera: {
    draw: (random, [ground, deep, main, second, light]) => {
      const moon = between(random, 118, 158);
      const folds = steps(30, (step) => {
        const width = 1 - step / 30;
        const [top, waist, foot] = [width * 318, width * 92, width * 136].map(Math.round);
        const shade = mix(deep, main, 0.5 + 0.5 * Math.cos(step * 1.26));
        return `<path fill="${shade}" d="M0 0H${top}C${top} 110 ${waist + 84} 270 ${waist} 372C${waist + 6} 440 ${foot} 500 ${foot} 600H0Z"/>`;
      });
      const drape = `<g>${folds}</g>`;
      return (
        `${rect(ground)}${disc(300, 262, moon * 2, 'url(#glow)')}${disc(300, 262, moon, 'url(#fade)')}` +
        `<ellipse cx="300" cy="560" rx="230" ry="46" fill="${second}" opacity=".55"/>` +
        `<path fill="${ground}" d="M300 262C319 262 322 300 317 328C326 396 352 496 368 556H232C248 496 274 396 283 328C278 300 281 262 300 262Z"/>` +
        `${disc(300, 238, 18, ground)}${drape}<g transform="matrix(-1 0 0 1 600 0)">${drape}</g>` +
        gradients(light, second)
      );
    },
    palettes: [
      ['#1a0710', '#4a0d1f', '#b3202f', '#f08a4b', '#ffe3b0'],
      ['#06121f', '#0b2f45', '#14708a', '#e59a6f', '#ffe9cf'],
      ['#120a24', '#2c1653', '#6a3bb0', '#f07fa0', '#ffe1d6'],
    ],
  },
  /** Ribbons of fine lines, like cloth in a turn. */
  ballet: {
    draw: (random, [ground, deep, main, second, light]) => {
      const ribbon = (from: string, to: string, start: number[], end: number[]): string => {
        for (const edge of [start, end])
          edge.forEach((value, index) => (edge[index] = value + between(random, -45, 45)));
        return steps(54, (step) => {
          const points = start.map((value, index) =>
            Math.round(value + ((end[index] ?? 0) - value) * (step / 53)),
          );
          const [x, y, ...curve] = points;
          return `<path stroke="${mix(from, to, step / 53)}" d="M${x} ${y}C${curve.join(' ')}"/>`;
        });
      };
      const low = ribbon(
        deep,
        second,
        [-60, 330, 230, -190, 330, 860, 660, 250],
        [-60, 640, 120, 520, 420, 300, 660, 620],
      );
      const high = ribbon(
        main,
        light,
        [-60, 60, 330, 60, 110, 660, 660, 420],
        [-60, 300, 520, -260, 260, 640, 660, 40],
      );
      return `${rect('url(#sky)')}<g fill="none" stroke-width="2.6">${low}${high}</g>${sky(ground, deep)}`;
    },
    palettes: [
      ['#101a3c', '#27346e', '#5a6fd6', '#f2a7b5', '#fff0ea'],
      ['#2a0f2c', '#5c1f4e', '#c24a7c', '#f6a98a', '#fff1df'],
      ['#04282c', '#0b4a4c', '#2b9a90', '#b8dcb4', '#fdf6dc'],
    ],
  },
  /** The desks of an orchestra, seen from above. */
  concert: {
    draw: (random, palette) => {
      const [ground, , , , light] = palette;
      const desks = steps(8, (ring) => {
        const radius = 112 + ring * 62;
        let arcs = '';
        for (let angle = 184 + between(random, 0, 10); angle < 352;) {
          const end = Math.min(angle + between(random, 9, 44), 358);
          const colour = palette[1 + Math.floor(random() * 4)] ?? light;
          arcs += `<path stroke="${colour}" d="M${polar(radius, angle)}A${radius} ${radius} 0 0 1 ${polar(radius, end)}"/>`;
          angle = end + 2600 / radius;
        }
        return arcs;
      });
      return `${rect(ground)}<g fill="none" stroke-width="36" stroke-linecap="round">${desks}</g>${disc(300, 520, 42, light)}`;
    },
    palettes: [
      ['#10182b', '#23407a', '#3f7fd1', '#f2b544', '#fff3d6'],
      ['#f3e9dc', '#1f2a44', '#d8502f', '#eea23c', '#7fa6a3'],
      ['#14261f', '#2c5c4a', '#e2725b', '#f0c05a', '#f8efdd'],
    ],
  },
  /** A lit door in a dark room. */
  theatre: {
    draw: (random, [ground, deep, main, second, light]) => {
      const lean = Math.round(between(random, -150, 150));
      const x = 300 - Math.round(lean / 5);
      const floor = (half: number, spread: number, fill: string): string =>
        `<path fill="${fill}" d="M${x - half} 408H${x + half}L${x + half + spread + lean} 600H${x - half - spread + lean}Z"/>`;
      return (
        `${rect('url(#sky)')}<path fill="${ground}" d="M0 408H600V600H0Z"/>${floor(78, 74, second)}${floor(17, 22, ground)}` +
        `<path fill="${light}" d="M${x - 78} 112H${x + 78}V408H${x - 78}Z"/><path fill="${main}" d="M${x + 78} 112L${x + 132} 84V446L${x + 78} 408Z"/>` +
        `<path fill="${ground}" d="M${x - 27} 262Q${x} 236 ${x + 27} 262L${x + 22} 344L${x + 17} 410H${x + 3}L${x} 350L${x - 3} 410H${x - 17}L${x - 22} 344Z"/>${disc(x, 226, 18, ground)}` +
        sky(deep, main)
      );
    },
    palettes: [
      ['#0d1420', '#16263a', '#2b4a66', '#f2b94b', '#ffe9ae'],
      ['#1d0b10', '#4a1320', '#8f2531', '#f3a58a', '#ffe6d8'],
      ['#0e1d1b', '#17403a', '#2f7263', '#e8d27a', '#fbf6d5'],
    ],
  },
  /** Cut paper in a grid, like the sleeve of an old record. */
  jazz: {
    draw: (random, palette) => {
      const colour = (not?: string): string => {
        const choice = palette[Math.floor(random() * 5)] ?? palette[0];
        return choice === not ? colour(not) : choice;
      };
      return steps(9, (tile) => {
        const ground = colour();
        const shape = colour(ground);
        const shapes = [
          `<path fill="${shape}" d="M0 0H200A200 200 0 0 1 0 200Z"/><path fill="${colour(shape)}" d="M0 0H100A100 100 0 0 1 0 100Z"/>`,
          `<path fill="${shape}" d="M0 100A100 100 0 0 1 200 100ZM0 200A100 100 0 0 1 200 200Z"/>`,
          `${disc(100, 100, 100, shape)}${disc(100, 100, 42, colour(shape))}`,
          `<path fill="${shape}" d="M0 0H28V200H0ZM57 0H85V200H57ZM114 0H142V200H114ZM171 0H200V200H171Z"/>`,
          `<path fill="${shape}" d="M0 0A200 200 0 0 0 200 200A200 200 0 0 0 0 0Z"/>`,
        ];
        const turn = Math.floor(random() * 4) * 90;
        const place = `translate(${(tile % 3) * 200} ${Math.floor(tile / 3) * 200}) rotate(${turn} 100 100)`;
        return `<g transform="${place}"><path fill="${ground}" d="M0 0H201V201H0Z"/>${shapes[(tile * 2 + Math.floor(random() * 3)) % 5]}</g>`;
      });
    },
    palettes: [
      ['#15202e', '#1f5f78', '#e4572e', '#f2b134', '#f6ead2'],
      ['#23152f', '#6b2d5c', '#f0566b', '#f7b267', '#fbeee0'],
      ['#10231f', '#1d6f5f', '#3fa7a0', '#f4c95d', '#f7f1de'],
    ],
  },
  /** Rays, bulbs and a star: the sign above the entrance. */
  musical: {
    draw: (random, [ground, deep, main, second, light]) => {
      const turn = between(random, 0, 15);
      const rays = steps(14, (ray) => {
        const angle = turn + ray * (360 / 14);
        return `<path d="M300 300L${polar(620, angle, 300)}L${polar(620, angle + 360 / 28, 300)}Z"/>`;
      });
      const bulbs = steps(22, (bulb) =>
        disc(...point(188, turn + bulb * (360 / 22), 300), 11, bulb % 2 ? light : second),
      );
      const star = steps(
        10,
        (tip) => `${tip ? 'L' : 'M'}${polar(tip % 2 ? 58 : 138, tip * 36 - 90, 300)}`,
      );
      return `${rect(deep)}<g fill="${main}">${rays}</g>${disc(300, 300, 222, ground)}${bulbs}<path fill="url(#fade)" d="${star}Z"/>${gradients(light, second)}`;
    },
    palettes: [
      ['#1b0f3b', '#e0457b', '#f26d85', '#ffb84d', '#fff2cf'],
      ['#0c1f3f', '#1b6fb5', '#2f8fd6', '#ff9d5c', '#fff0d4'],
      ['#2b0d16', '#d9482b', '#ec6a3a', '#ffc857', '#fff4d8'],
    ],
  },
  /** Hills of paper, a moon, a house with a light on. */
  family: {
    draw: (random, [ground, deep, main, second, light]) => {
      const hills = steps(4, (row) => {
        const y = 318 + row * 74;
        const [a, b, c] = [
          between(random, -64, 64),
          between(random, -64, 64),
          between(random, -30, 30),
        ].map(Math.round) as [number, number, number];
        const house =
          row === 1
            ? `<path fill="${ground}" d="M262 ${y - 40}L300 ${y - 74}L338 ${y - 40}V${y + 40}H262Z"/><path fill="${light}" d="M289 ${y - 32}H311V${y - 8}H289Z"/>`
            : '';
        return `${house}<path fill="${mix(main, ground, row / 3.4)}" d="M0 ${y + c}C110 ${y + a} 190 ${y - a / 2} 300 ${y}S500 ${y + b} 600 ${y - c}V600H0Z"/>`;
      });
      const stars = steps(26, () =>
        disc(
          Math.round(random() * 600),
          Math.round(random() * 290),
          between(random, 1.5, 4.5),
          light,
        ),
      );
      const moon = Math.round(between(random, 180, 420));
      return `${rect('url(#sky)')}${stars}${disc(moon, 170, 150, 'url(#glow)')}${disc(moon, 170, 68, light)}${hills}${sky(deep, second)}${gradients(light, second)}`;
    },
    palettes: [
      ['#132043', '#23356e', '#4b62b3', '#f2a0a0', '#fff1cf'],
      ['#0f2d33', '#14535a', '#2f8f86', '#f3c98b', '#fff6dc'],
      ['#2b1740', '#4d2a77', '#9158b0', '#ffb199', '#fff0dc'],
    ],
  },
  /** One microphone in one spot. */
  cabaret: {
    draw: (random, [ground, deep, main, second, light]) => {
      const tilt = Math.round(between(random, 24, 42)) * (random() < 0.5 ? -1 : 1);
      const mesh = steps(7, (line) => `M-92 ${-66 + line * 22}H92M${-66 + line * 22} -92V92`);
      return (
        `${rect(main)}${disc(300, 300, 238, second)}<g transform="translate(300 236) rotate(${tilt})">` +
        `<path fill="${ground}" d="M-58 78H58L30 520H-30Z"/><path fill="${deep}" d="M-74 62H74V104H-74Z"/>${disc(0, 0, 94, light)}` +
        `<clipPath id="head"><circle r="94"/></clipPath><path clip-path="url(#head)" stroke="${ground}" stroke-width="5" d="${mesh}"/></g>`
      );
    },
    palettes: [
      ['#1c1430', '#43306e', '#f25f5c', '#ffd166', '#fff6e0'],
      ['#0e2233', '#1f4d6b', '#2a9d8f', '#f4a261', '#fdf3e1'],
      ['#27101f', '#6d2348', '#f4b942', '#e4572e', '#fff3dc'],
    ],
  },
} satisfies Record<string, Style>;

export const GENRES = Object.keys(STYLES) as Genre[];

export function poster(seed: number, genre: Genre): string {
  const random = randomFrom(seed);
  const { draw, palettes }: Style = STYLES[genre];
  const palette = palettes[Math.abs(Math.trunc(seed)) % palettes.length] ?? palettes[0]!;
  return `<svg xmlns="http://www.w3.org/2000/svg" viewBox="0 0 ${SIZE} ${SIZE}" width="${SIZE}" height="${SIZE}">${draw(random, palette)}</svg>`;
}

/** The same numbers for the same seed (mulberry32). */
export function randomFrom(seed: number): Random {
  let state = Math.imul(seed + 1, 0x9e3779b1);
  return () => {
    state = (state + 0x6d2b79f5) | 0;
    let value = Math.imul(state ^ (state >>> 15), 1 | state);
    value = (value + Math.imul(value ^ (value >>> 7), 61 | value)) ^ value;
    return ((value ^ (value >>> 14)) >>> 0) / 4294967296;
  };
}

export function between(random: Random, low: number, high: number): number {
  return Math.round((low + random() * (high - low)) * 10) / 10;
}

export function steps(count: number, part: (step: number) => string): string {
  return Array.from({ length: count }, (_, step) => part(step)).join('');
}

function point(radius: number, angle: number, centreY: number): [x: number, y: number] {
  const radians = (angle * Math.PI) / 180;
  return [
    Math.round(300 + radius * Math.cos(radians)),
    Math.round(centreY + radius * Math.sin(radians)),
  ];
}

function polar(radius: number, angle: number, centreY = 560): string {
  return point(radius, angle, centreY).join(' ');
}

export function rect(fill: string): string {
  return `<path fill="${fill}" d="M0 0H${SIZE}V${SIZE}H0Z"/>`;
}

export function disc(x: number, y: number, radius: number, fill: string): string {
  return `<circle cx="${x}" cy="${y}" r="${radius}" fill="${fill}"/>`;
}

function gradients(light: string, second: string): string {
  return (
    `<linearGradient id="fade" x2="0" y2="1"><stop stop-color="${light}"/><stop offset="1" stop-color="${second}"/></linearGradient>` +
    `<radialGradient id="glow"><stop offset=".3" stop-color="${second}" stop-opacity=".6"/><stop offset="1" stop-color="${second}" stop-opacity="0"/></radialGradient>`
  );
}

export function sky(top: string, bottom: string): string {
  return `<linearGradient id="sky" x2="0" y2="1"><stop stop-color="${top}"/><stop offset="1" stop-color="${bottom}"/></linearGradient>`;
}

export function mix(from: string, to: string, share: number): string {
  const channel = (at: number): string => {
    const [a, b] = [from, to].map((colour) => parseInt(colour.slice(at, at + 2), 16)) as [
      number,
      number,
    ];
    return Math.round(a + (b - a) * share)
      .toString(16)
      .padStart(2, '0');
  };
  return `#${channel(1)}${channel(3)}${channel(5)}`;
}
