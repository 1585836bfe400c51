import { fillTemplate } from './collection';

it.each([
  ['$row, $door $seat', { row: 'Reihe 3', seat: 'Platz 7' }, 'Reihe 3, Platz 7'],
  ['$row $door, $seat', { row: 'Reihe 3', seat: 'Platz 7' }, 'Reihe 3, Platz 7'],
  ['$price', { price: '$& 20' }, '$& 20'],
  ['', { row: 1 }, ''],
])('fills "%s" and leaves no trace of what is unknown', (template, values, text) => {
  expect(fillTemplate(template, values)).toBe(text);
});
