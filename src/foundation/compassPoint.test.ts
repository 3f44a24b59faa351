import { compassPoint } from './compassPoint';

it.each([
  ['n', [0, 360, 720, -10, 350, 348.75]],
  ['nne', [11.25, 20]],
  ['e', [90]],
  ['nnw', [337.5]],
])('names the direction of %s', (point, bearings) => {
  expect(bearings.map(compassPoint)).toEqual(bearings.map(() => point));
});
