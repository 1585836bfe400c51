import { joinLabels } from './text';

it.each([
  [[], ''],
  [['Ring'], 'Ring'],
  [['Ring', 'Tosca'], 'Ring oder Tosca'],
  [['Ring', 'Tosca', 'Aida'], 'Ring, Tosca oder Aida'],
])('joins %j as people write it', (labels, text) => {
  expect(joinLabels(labels, { instant: () => 'oder' })).toBe(text);
});
