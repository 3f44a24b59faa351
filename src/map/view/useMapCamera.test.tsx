import { act, renderHook } from '@testing-library/react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { closeWhereToLook, openWhereToLook } from '@/goal/whereToLookStore';
import { offsetByMetres } from '@/platform/location/metresBetween';
import type { MapMove } from '@/platform/map/mapTypes';
import { simulateUrbanGps } from '@/platform/phone/receiver.web';
import { createMapFacts } from './mapFacts';
import { regionAround } from './mapInputs';
import { useMapCamera } from './useMapCamera';

const player = { lat: 55.75, lng: 37.6 };
const north = (metres: number) => ({ lat: player.lat + metres / 111_195, lng: player.lng });
const padding = { top: 150, right: 50, bottom: 250, left: 50 };
const hintHeight = 40;

async function renderCamera(rest: Partial<Parameters<typeof useMapCamera>[0]> = {}) {
  const moves: MapMove[] = [];
  const viewport = createMapFacts(player, regionAround(player), 15);
  Object.assign(viewport, { width: 400, height: 900 });
  const handle = {
    move: (stop: MapMove) => moves.push(stop),
    project: jest.fn(),
    getView: jest.fn(),
  };
  const input = {
    map: { current: handle as never },
    viewport,
    styleLoad: 1,
    coords: player,
    hasPreciseFix: true,
    approxFixRadiusM: null as number | null,
    routeFixTrusted: true,
    followZoom: 15,
    windowWidth: 400,
    padding,
    hintHeight,
    target: null,
    route: null,
    pointSheetOpen: false,
    sheetHeight: 0,
    signalHold: false,
    focusCamera: null,
    whereToLookFit: null,
    ...rest,
  };
  const hook = await renderHook(
    (changed: Partial<typeof input>) => useMapCamera({ ...input, ...changed }),
    {
      initialProps: {},
    },
  );
  const take = () => moves.splice(0);
  return { ...hook, take, viewport };
}

beforeEach(() => jest.useFakeTimers());
afterEach(() => {
  jest.useRealTimers();
  useReduceMotion.setState(false, true);
});
const wait = (ms: number) => act(async () => jest.advanceTimersByTime(ms));

test("centres the first view at once, and corrects it while the map's size settles", async () => {
  const { take } = await renderCamera({ hasPreciseFix: false });
  const center = [player.lng, player.lat];
  expect(take()).toEqual([expect.objectContaining({ center, zoom: 15, padding, durationMs: 0 })]);
  await wait(2000);
  expect(take()).toHaveLength(2);
});

test.each([
  ['a finger', {}, true],
  ['a flight', { focusCamera: { ...north(5000), token: 'a' } }, false],
  ['a target in view', { target: { ...north(200), id: 'near' } }, false],
])('stops the corrections after %s', async (_, rest, touches) => {
  const { result, take } = await renderCamera(rest);
  if (touches) result.current.stay();
  take();
  await wait(2000);
  expect(take()).toEqual([]);
});

test('shows a target once unless it is too far away, even if a tap interrupts the movement', async () => {
  const { rerender, result, take } = await renderCamera();
  take();
  await rerender({ target: { ...north(5000), id: 'far' } });
  expect(take()).toEqual([]);
  await rerender({ target: { ...north(200), id: 'near' } });
  await rerender({ target: { ...north(201), id: 'near' } });
  const aboveHint = { ...padding, bottom: padding.bottom + hintHeight };
  expect(take()).toEqual([
    expect.objectContaining({ bounds: expect.any(Array), padding: aboveHint }),
  ]);
  expect(result.current.fitPlayerAnd(north(5000), false)).toBe(true);
  expect(take()).toHaveLength(1);
});

test.each([
  ['out of the view', 300, false, 1],
  ['in the view', 20, false, 0],
  ['too long to show', 9000, false, 0],
  ['out of a view that the player chose', 300, true, 0],
])(
  'when the route to the target arrives %s, the camera shows all of it if it can',
  async (_, east, leads, moved) => {
    const target = { ...north(200), id: 'near' };
    const { rerender, result, take } = await renderCamera({ target });
    await wait(2000);
    if (leads) result.current.stay();
    take();
    const { lng } = offsetByMetres(player, { eastM: east, northM: 0 });
    const route = [player, { ...player, lng }, target].map((place) => [place.lng, place.lat]);
    await rerender({ target, route });
    const moves = take();
    expect(moves).toHaveLength(moved);
    if (moved) expect(moves[0]?.bounds?.[2]).toBe(lng);
  },
);

test('does not move half way between two targets while the position drifts and jumps', async () => {
  const targets = [110, -110].map((metres) => ({ ...north(metres), id: `${metres}` }));
  const { rerender, result, take } = await renderCamera({ target: targets[0] });
  await wait(2000);
  take();
  const receive = simulateUrbanGps();
  const led = new Set<string>();
  for (let second = 0; second < 600; second += 1) {
    if (second === 300) result.current.stay();
    const reading = receive();
    const coords = offsetByMetres(player, reading ?? { eastM: 0, northM: 0 });
    const target = targets[coords.lat > player.lat ? 0 : 1]!;
    led.add(target.id);
    if (reading) await rerender({ coords, target });
    await wait(1000);
  }
  expect(led.size).toBe(2);
  expect(take()).toEqual([]);
});

test('shows each next target once on a walk, even after a touch', async () => {
  const targets = Array.from({ length: 8 }, (_, i) => ({ ...north(100 + 110 * i), id: `${i}` }));
  const { rerender, result, take } = await renderCamera({ target: targets[0] });
  await wait(2000);
  result.current.stay();
  take();
  const receive = simulateUrbanGps();
  const led = new Set<string>();
  for (let second = 0; second < 600; second += 1) {
    const reading = receive();
    const coords = offsetByMetres(north(second * 1.3), reading ?? { eastM: 0, northM: 0 });
    const away = (target: typeof player) => Math.abs(target.lat - coords.lat);
    const target = targets.reduce((best, next) => (away(next) < away(best) ? next : best));
    led.add(target.id);
    if (reading) await rerender({ coords, target });
    await wait(1000);
  }
  expect(led.size).toBeGreaterThan(5);
  expect(take()).toHaveLength(led.size - 1);
});

test('shows the next target after walking on or a scan, but keeps a view that the player chose', async () => {
  const [first, next, last] = [200, 400, 600].map((m) => ({ ...north(m), id: `${m}` }));
  const { rerender, result, take } = await renderCamera({ target: first });
  take();
  for (const metres of [30, 60, 90, 120]) await rerender({ coords: north(metres), target: next });
  await wait(0);
  expect(take()).toHaveLength(1);

  const coords = north(120);
  result.current.stay();
  await rerender({ coords, target: last });
  expect(take()).toEqual([]);
  await rerender({ coords, target: next, signalHold: true });
  await rerender({ coords, target: last });
  expect(take()).toHaveLength(1);
  // Returns to a target that was shown before, while the position drifts.
  await rerender({ coords, target: last, signalHold: true });
  await rerender({ coords: north(121), target: next });
  expect(take()).toHaveLength(1);
});

test('waits for the sheet of a selected point, then moves the point out from under it', async () => {
  const target = { ...north(-300), id: 'south' };
  const rest = { hasPreciseFix: true, target, pointSheetOpen: true, hintHeight: 0 };
  const { rerender, take } = await renderCamera(rest);
  take();
  const above = { ...padding, bottom: 700 };
  await rerender({
    pointSheetOpen: true,
    sheetHeight: 650,
    hintHeight: 0,
    padding: above,
  });
  const center = [target.lng, target.lat];
  expect(take()).toEqual([expect.objectContaining({ center, zoom: 15, padding: above })]);

  // The sheet of the same point opens again. Its height is known this time.
  await wait(1000);
  await rerender({ pointSheetOpen: false });
  expect(take()).toEqual([]);
  await rerender({
    pointSheetOpen: true,
    sheetHeight: 650,
    hintHeight: 0,
    padding: above,
  });
  expect(take()).toHaveLength(1);
});

test('the first precise position does not move the camera away from a point with an open sheet', async () => {
  // With reduced motion, the camera jumps to the player before the map reports the new view.
  useReduceMotion.setState(true, true);
  const target = { ...north(-5000), id: 'south' };
  const sheet = { target, pointSheetOpen: true, sheetHeight: 400 };
  const rest = { hasPreciseFix: false, approxFixRadiusM: 5000 };
  const { rerender, take, viewport } = await renderCamera(rest);
  await wait(2000);
  viewport.center = target;
  await rerender(sheet);
  take();
  await rerender({ ...sheet, hasPreciseFix: true, approxFixRadiusM: null });
  expect(take().at(-1)).toMatchObject({ center: [target.lng, target.lat] });
});

test('limits the zoom for places next to each other', async () => {
  const { take } = await renderCamera({ target: { ...north(3), id: 'here' } });
  expect(take().at(-1)).toEqual(expect.objectContaining({ zoom: 17 }));
});

test('flies once for each request, and shows 600 m', async () => {
  const focusCamera = { lat: 0, lng: 1, token: 'a' };
  const { rerender, take } = await renderCamera({ focusCamera });
  const [flight] = take().slice(-1);
  expect(flight).toEqual(expect.objectContaining({ center: [1, 0], durationMs: 520 }));
  expect(flight?.zoom).toBeCloseTo(Math.log2((78271.516964 * 400) / 600), 5);
  await rerender({ focusCamera: { ...focusCamera } });
  expect(take()).toEqual([]);
  await rerender({ focusCamera: { ...focusCamera, token: 'b' } });
  expect(take()).toHaveLength(1);
});

test('keeps a point clear of its open sheet after a flight', async () => {
  const target = { ...north(5000), id: 'linked' };
  const focusCamera = { ...target, token: 'a' };
  const { take } = await renderCamera({
    target,
    focusCamera,
    pointSheetOpen: true,
    sheetHeight: 400,
  });
  expect(take().at(-1)).toEqual(expect.objectContaining({ padding }));
});

test.each([
  ['centres on the player', false, 2],
  ['keeps the view that the player chose', true, 0],
])('when the position is first precise enough to scan, the camera %s', async (_, leads, moved) => {
  const target = { ...north(200), id: 'near' };
  const { rerender, result, take } = await renderCamera({ routeFixTrusted: false, target });
  if (leads) result.current.stay();
  take();
  const coords = north(740);
  await rerender({ routeFixTrusted: true, coords });
  const moves = take();
  expect(moves).toHaveLength(moved);
  if (moved) expect(moves[0]).toMatchObject({ center: [coords.lng, coords.lat] });
  // The position is determined again when the player returns to the app.
  await rerender({ routeFixTrusted: false, coords });
  await rerender({ routeFixTrusted: true, coords: player });
  expect(take()).toEqual([]);
});

test('sets the zoom with the first precise position after an approximate one', async () => {
  const { rerender, take } = await renderCamera({ hasPreciseFix: false, approxFixRadiusM: 5000 });
  await wait(300);
  take();
  await rerender({ hasPreciseFix: true, approxFixRadiusM: null, followZoom: 16 });
  expect(take()).toEqual([expect.objectContaining({ zoom: 16, durationMs: 400 })]);
  // The first correction interrupts that movement, so it must continue to the same zoom. The second
  // one comes after its end, and only centres.
  await wait(2000);
  expect(take().map(({ zoom }) => zoom)).toEqual([16, undefined]);
});

test('moves the player out from under a new overlay, unless they are out of view', async () => {
  const target = { ...north(-150), id: 'near' };
  const { rerender, take, viewport } = await renderCamera({ target });
  await wait(2000);
  take();
  // The player is near the upper edge of the uncovered part of the map.
  viewport.center = north(-100);
  const covered = { ...padding, top: 420 };
  await rerender({ padding: covered });
  await wait(0);
  expect(take()).toEqual([
    expect.objectContaining({ padding: { ...covered, bottom: covered.bottom + hintHeight } }),
  ]);
  await rerender({ padding });
  viewport.center = north(5000);
  await rerender({ padding: covered });
  await wait(0);
  expect(take()).toEqual([]);
});

test.each([
  ['the player and the target', false, 1],
  ['the view that the player chose', true, 0],
])('after the where-to-look panel, the camera shows %s', async (_, leads, moved) => {
  const target = { ...north(200), id: 'near' };
  const { rerender, result, take } = await renderCamera({ target });
  await act(async () => openWhereToLook('ginkgo'));
  const points = [north(200), north(900)];
  await rerender({ target, whereToLookFit: { points, bottom: 400, token: 'a' } });
  if (leads) result.current.stay();
  take();
  await act(async () => closeWhereToLook());
  expect(take()).toHaveLength(moved);
});

test('keeps the view of a tapped strong signal when the target changes', async () => {
  const target = { ...north(300), id: 'a' };
  const { rerender, result, take } = await renderCamera({ target });
  await wait(2000);
  await rerender({ coords: north(70), target });
  result.current.showPlace(north(-400));
  take();
  await rerender({ coords: north(71), target: { ...north(320), id: 'b' } });
  await wait(30_000);
  expect(take()).toEqual([]);
});

test.each([
  ['returns', true],
  ['arrives', false],
])('stays on the player if the route %s after "Show where I am"', async (_, isKnown) => {
  const target = { ...north(300), id: 'near' };
  const { lng } = offsetByMetres(player, { eastM: 250, northM: 0 });
  const route = [player, { ...player, lng }, target].map((place) => [place.lng, place.lat]);
  const first = { target, route: isKnown ? route : null };
  const { rerender, result, take, viewport } = await renderCamera(first);
  await wait(2000);
  viewport.zoom = 17;
  result.current.locate();
  take();
  await rerender({ target, route: null });
  await rerender({ target, route });
  expect(take()).toEqual([]);
});
