import { offsetByMetres } from '@/platform/location/metresBetween';
import { simulateUrbanGps } from '@/platform/phone/receiver.web';
import { distanceM } from '../../server/world/position.ts';
import { extendWalk, type Report, type Way } from '../../server/world/walkedDistance.ts';

const home = { lat: 50.7252, lng: -2.9366 };
const walkMps = 1.3;
const fastestMps = 5;

/** Metres east and north of home after the given seconds. */
type Route = (seconds: number) => [eastM: number, northM: number];

/**
 * The positions from which the map requests points: after 50 m, or with a new position after 25 s.
 */
function reportsOf(route: Route, seconds: number, seed: number): Report[] {
  const receive = simulateUrbanGps(seed);
  const reports: Report[] = [];
  for (let second = 0; second < seconds; second += 1) {
    const reading = receive();
    if (!reading) continue;
    const [eastM, northM] = route(second);
    const here = offsetByMetres(offsetByMetres(home, { eastM, northM }), reading);
    const last = reports.at(-1);
    const ago = last ? second - Date.parse(last.at) / 1000 : 25;
    if (!last || ago >= 25 || distanceM(last, here) >= 50)
      reports.push({ ...here, at: at(second) });
  }
  return reports;
}
const at = (second: number) => new Date(second * 1000).toISOString();

function walkedKm(reports: readonly Report[]): number {
  let way: Way | null = null;
  let metres = 0;
  reports.forEach((next, index) => {
    const here = reports[index - 1];
    if (!here) return;
    const step = extendWalk(way, here, next, fastestMps);
    way = step.way;
    metres += step.walkedM;
  });
  return metres / 1000;
}

const stands: Route = () => [0, 0];
/** A kilometre with a turn every 250 m. */
const walks: Route = (seconds) => {
  const metres = Math.min(1000, seconds * walkMps);
  const corners = Math.floor(metres / 250);
  const on = [Math.ceil(corners / 2) * 250, Math.floor(corners / 2) * 250] as [number, number];
  on[corners % 2]! += metres % 250;
  return on;
};
/** Stops for 20 s every 400 m. */
const rides: Route = (seconds) => [
  Math.floor(seconds / 65) * 400 + Math.min(400, (seconds % 65) * 9),
  0,
];

// A hundred simulated GPS receivers each. Expected kilometres: the minimum, the median, and the
// 95th percentile at most.
test.each([
  ['none while standing for ten minutes', stands, 600, [0, 0, 0.05]],
  ['a kilometre of walking', walks, 900, [0.7, 1, 1.1]],
  ['none for ten kilometres in a bus', rides, 1625, [0, 0, 0.2]],
])('measures the distance between houses: %s', (_, route, seconds, [least, most, nearlyAll]) => {
  const km = Array.from({ length: 100 }, (_, seed) => walkedKm(reportsOf(route, seconds, seed)));
  km.sort((a, b) => a - b);
  expect(km[0]).toBeGreaterThanOrEqual(least!);
  expect(Math.abs(km[50]! - most!)).toBeLessThan(0.05);
  expect(km[94]).toBeLessThanOrEqual(nearlyAll!);
});

// Each report is metres along a road @ seconds.
test.each([
  ['late reports', '0@0 50@40 150@115 100@116 200@155 250@195', 0.2],
  ['repeated reports', '0@0 50@40 50@52 100@78 100@90 150@120', 0.1],
  ['a walk with the phone in a pocket', '0@0 800@600 850@640', 0.8],
  ['a bus with the phone in a pocket', '0@0 2500@600 2510@640', 0],
  [
    'a ferry within a walk',
    '0@0 50@40 100@80 1000@180 2000@290 2050@330 2100@370 2150@410 2200@450',
    0.15,
  ],
])('measures the distance with %s', (_, heard, km) => {
  const reports = heard.split(' ').map((report) => {
    const [eastM, second] = report.split('@').map(Number);
    return { ...offsetByMetres(home, { eastM: eastM!, northM: 0 }), at: at(second!) };
  });
  expect(walkedKm(reports)).toBeCloseTo(km, 1);
});
