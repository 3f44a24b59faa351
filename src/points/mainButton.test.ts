import {
  ctaScanPointId,
  type MapCtaInputs,
  type MapCtaState,
  mapCtaActive,
  mapCtaCopy,
  mapCtaIcon,
  mapCtaState,
} from './mainButton';
import { testPlace, testPoint, testRefresh } from './testPoint';

const ready: MapCtaInputs = {
  permission: 'granted',
  coords: testPlace,
  fixTrusted: true,
  mapLoaded: true,
  mapNetworkDown: false,
  firstScanHere: false,
  points: [],
  relaxedRangeM: null,
  terrainSearchedAt: null,
  goalPointIds: null,
};
const near = testPoint('near', { north: 8 });
const nearby = testPoint('nearby', { north: 12 });
const twin = testPoint('twin', { north: 8 });
const far = testPoint('far', { north: 300 });
const goal = testPoint('goal', { north: 900 });
const read = testPoint('read', { readState: 'COMPLETED' });
const woken = (id: string, north: number) =>
  testPoint(id, {
    north,
    readState: 'COMPLETED',
    refresh: testRefresh({ available: true, revivalReason: 'rain' }),
  });
const searched = (north: number) => testPoint('', { north });

it.each<[string, Partial<MapCtaInputs>, Partial<MapCtaState>]>([
  [
    'no permission, even with a point in range',
    { permission: 'denied', points: [near] },
    { kind: 'noPermission' },
  ],
  ['no position yet', { permission: 'unknown', coords: null }, { kind: 'locating' }],
  ['a rough position', { fixTrusted: false, points: [near] }, { kind: 'locating' }],
  ['points not loaded yet', { mapLoaded: false }, { kind: 'loadingPoints' }],
  [
    'points not loaded, and offline',
    { mapLoaded: false, mapNetworkDown: true },
    { kind: 'offline' },
  ],
  ['the ground underfoot', { firstScanHere: true, points: [near] }, { kind: 'firstScanHere' }],
  [
    'the nearest point in range',
    { points: [nearby, near] },
    { kind: 'unreadInRange', pointId: 'near' },
  ],
  [
    'the first of two equally near points',
    { points: [twin, near] },
    { kind: 'unreadInRange', pointId: 'twin' },
  ],
  [
    'a revived point before a nearer one',
    { points: [near, woken('woken', 30)] },
    { kind: 'revivedInRange', pointId: 'woken', reason: 'rain' },
  ],
  ['a point in range while offline', { points: [near], mapNetworkDown: true }, { kind: 'offline' }],
  [
    'a point out of range while offline',
    { points: [far], mapNetworkDown: true },
    { kind: 'toPoint', targetId: 'far' },
  ],
  [
    'the goal before a nearer point',
    { points: [far, goal], goalPointIds: new Set(['goal']) },
    { kind: 'toPoint', targetId: 'goal' },
  ],
  [
    'a goal without points nearby',
    { points: [far, goal], goalPointIds: new Set(['elsewhere']) },
    { kind: 'toPoint', targetId: 'far' },
  ],
  ['at a completed point', { points: [read, far] }, { kind: 'readHere', targetId: 'far' }],
  [
    'a revived point out of range',
    { points: [woken('woken', 200), far] },
    { kind: 'toPoint', targetId: 'woken', revived: true, reason: 'rain' },
  ],
  [
    'a larger range for administrators',
    { points: [far], relaxedRangeM: 500 },
    { kind: 'unreadInRange', pointId: 'far' },
  ],
  [
    'a terrain search here',
    { points: [read], terrainSearchedAt: searched(120) },
    { kind: 'noPointsFound' },
  ],
  ['a terrain search elsewhere', { terrainSearchedAt: searched(151) }, { kind: 'findPoints' }],
  ['no terrain search yet', {}, { kind: 'findPoints' }],
])('offers one next step: %s', (_name, inputs, expected) => {
  expect(mapCtaState({ ...ready, ...inputs })).toMatchObject(expected);
});

const toPoint = { kind: 'toPoint', targetId: 'a', distanceM: 200 } as const;
const revivedHere = { kind: 'revivedInRange', pointId: 'a' } as const;

/** Label, hint, icon, whether the button is active, and the point that it scans. */
it.each<[MapCtaState, string, string | null, 'play' | 'scan' | null, boolean, string | null]>([
  [{ kind: 'noPermission' }, 'label', 'hint', null, true, null],
  [{ kind: 'approximate' }, 'label', 'hint', null, true, null],
  [{ kind: 'locating' }, 'label', 'hint', null, false, null],
  [{ kind: 'offline' }, 'label', 'hint', null, false, null],
  [{ kind: 'loadingPoints' }, 'label', null, null, false, null],
  [{ kind: 'firstScanHere' }, 'label', 'hint', 'scan', true, 'here'],
  [{ ...revivedHere, reason: 'frost' }, 'label', 'hintFrost', 'scan', true, 'a'],
  [{ ...revivedHere, reason: null }, 'label', 'hintAlive', 'scan', true, 'a'],
  [{ kind: 'unreadInRange', pointId: 'a' }, 'label', null, 'scan', true, 'a'],
  [{ kind: 'readHere', targetId: 'a', distanceM: 9 }, 'label', 'hint', 'play', true, null],
  [{ ...toPoint, revived: false, reason: null }, 'label', null, 'play', true, null],
  [{ ...toPoint, revived: true, reason: 'walk' }, 'label', 'hintWalk', 'play', true, null],
  [{ kind: 'noPointsFound' }, 'label', 'hint', null, false, null],
  [{ kind: 'findPoints' }, 'label', null, null, true, null],
])('shows $kind', (state, label, hint, icon, active, scans) => {
  const copy = mapCtaCopy(state);
  const key = (name: string | null) => name && `map.cta.${state.kind}.${name}`;
  expect(copy).toEqual({
    labelKey: key(label),
    hintKey: key(hint),
    a11yHintKey: key(hint ?? 'hint'),
  });
  expect([mapCtaIcon(state), mapCtaActive(state), ctaScanPointId(state)]).toEqual([
    icon,
    active,
    scans,
  ]);
});
