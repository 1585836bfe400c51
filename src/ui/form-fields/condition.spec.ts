import { readCondition } from './condition';

const scope = {
  model: { country: 'US', age: 17, tags: ['a', 'b'], address: null, 'first name': "O'Hara" },
  formState: { isNew: true },
};

it.each([
  ["model.country === 'US' && !model.phone", true],
  ['model.age < 18 || model.age >= 99', true],
  ['!(model.age == "17") ? 1 : -2.5', -2.5],
  ['model.address.street.length > 3', false],
  ['model?.address?.street', undefined],
  ["['DE', 'AT'].includes(model.country)", false],
  ["model.tags.indexOf('b') !== -1 && formState.isNew", true],
  [`model['first name'] === 'O\\'Hara'`, true],
  ['model.tags[1]', 'b'],
])('reads the condition %s', (condition, result) => {
  expect(readCondition(condition)(scope)).toBe(result);
});

it.each([
  'model.stolen = true',
  'alert(1)',
  "model.country.constructor('return 1')()",
  'model.tags.push(1)',
  '(() => 1)()',
  "model.country === 'US",
  '',
])('refuses to read %s', (condition) => {
  expect(() => readCondition(condition)).toThrow();
});
