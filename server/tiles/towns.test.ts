import { toPlan } from '../world/plan.ts';
import type { Position } from '../world/position.ts';
import { quarterSizeM } from '../world/town/quarter.ts';
import { cities } from './cities.ts';
import { settingOf } from './countryside.ts';
import { roadsIn } from './roads.ts';
import { type Town, townsIn } from './towns.ts';

const home = { lat: 50.7252, lng: -2.9366 };

const settingAt = (place: Position) => {
  const { sheet, x, y } = toPlan(place);
  return settingOf(sheet, Math.floor(x / quarterSizeM), Math.floor(y / quarterSizeM));
};

test('the start position in the browser and all real cities are in a town', () => {
  const outside = [{ name: { en: 'home' }, ...home }, ...cities].filter(
    (place) => settingAt(place) !== 'town',
  );
  expect(outside.map(({ name }) => name.en)).toEqual([]);
});

test('neighbouring tiles contain the same towns', () => {
  const nameOf = ({ sheet, square }: Town) => `${sheet}/${square}`;
  const [west, middle, east] = [-4, -2.9, -2];
  // This area crosses the edge of a sheet.
  const whole = { south: 51, north: 51.9, west, east };
  const parts = [51, 51.3, 51.6].flatMap((south) => [
    ...townsIn({ south, north: south + 0.3, west, east: middle }, 0),
    ...townsIn({ south, north: south + 0.3, west: middle, east }, 0),
  ]);
  expect(parts.length).toBeGreaterThan(40);
  expect(parts.map(nameOf).sort()).toEqual(townsIn(whole, 0).map(nameOf).sort());
});

test('every town has a road to another one', () => {
  const bounds = { south: 50, north: 52, west: -4, east: -2 };
  const roads = roadsIn(bounds);
  const isEnd = ({ place }: Town) =>
    roads.some(({ sheet, ends }) => {
      const { x, y } = toPlan(place, sheet);
      return ends.some((end) => Math.hypot(end[0] - x, end[1] - y) < 10);
    });
  expect(townsIn(bounds, 0).filter((town) => !isEnd(town))).toEqual([]);
});
