import { TruncatePipe } from './truncate.pipe';

const TWENTY = 'Zwanzig Zeichen Text';

describe('truncate', () => {
  it.each([
    ['keeps a short text', '<p>Don <b>Giovanni</b></p>', '<p>Don <b>Giovanni</b></p>'],
    [
      'drops everything after the cut',
      '<div><p>Eine Oper in <i>zwei Akten</i> von <b>Mozart</b></p><p>Wien</p></div><p>1788</p>',
      '<div><p>Eine Oper in <i>zwei Ak ...</i></p></div>',
    ],
    [
      'marks the cut between two paragraphs',
      `<p>${TWENTY}</p><p>und mehr</p>`,
      `<p>${TWENTY}</p><p> ...</p>`,
    ],
    [
      'counts characters, not their markup',
      `<p>${TWENTY.slice(1)}&amp;</p>`,
      `<p>${TWENTY.slice(1)}&amp;</p>`,
    ],
    ['counts text only', `<p>Oper</p><style>p { color: red }</style>`, '<p>Oper</p>'],
    ['never halves an emoji', `${TWENTY.slice(1)}🎭🎭`, `${TWENTY.slice(1)}🎭 ...`],
  ])('%s', (_what, html, shortened) => {
    expect(new TruncatePipe().transform(html)).toBe(shortened);
  });

  it('takes a length and an ending', () => {
    expect(new TruncatePipe().transform('Don Giovanni', ['3', '…'])).toBe('Don…');
  });
});
