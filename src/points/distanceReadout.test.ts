import { searchRadiusReadout, targetDistanceReadout } from './distanceReadout';

const shown = ({ key, value }: { key: string; value: string }) =>
  `${value} ${key === 'map.target.distanceKm' ? 'km' : 'm'}`;

it.each([
  [3, '10 m'],
  [14.9, '10 m'],
  [15, '20 m'],
  [994, '990 m'],
  [995, '1.0 km'],
  [1000, '1.0 km'],
  [1234, '1.2 km'],
  [1_234_500, '1234.5 km'],
  [Number.NaN, '0 m'],
])('formats a distance of %d m as %s', (meters, expected) => {
  expect(shown(targetDistanceReadout(meters, 'en'))).toBe(expected);
});

it.each([
  [150, '150 m'],
  [1500, '1.5 km'],
  [2000, '2 km'],
  [0, '0 m'],
  [-5, '0 m'],
  [Number.POSITIVE_INFINITY, '0 m'],
])('formats a radius of %d m as %s', (meters, expected) => {
  expect(shown(searchRadiusReadout(meters, 'en'))).toBe(expected);
});

it('writes a decimal comma in Russian', () => {
  expect(targetDistanceReadout(1234, 'ru').value).toBe('1,2');
  expect(searchRadiusReadout(1500, 'ru').value).toBe('1,5');
});
