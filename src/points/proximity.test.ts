import { createProximityTracker, type ProximityKind, type ProximityPoint } from './proximity';

const perDegree = 111_195;
const minute = 60_000;

/**
 * Simulates a player who walks along a line of points. Each step returns the sent and the
 * suppressed notifications.
 */
function walk(
  points: Record<string, Partial<ProximityPoint> & { atM: number }>,
  told: string[] = [],
) {
  const tracker = createProximityTracker({
    getLastNotifiedAt: (id, kind) => (told.includes(`${kind} ${id}`) ? 0 : null),
    markNotified: (id, kind) => void told.push(`${kind} ${id}`),
  });
  const records = Object.entries(points).map(
    ([id, { atM, ...rest }]): ProximityPoint => ({
      id,
      lat: atM / perDegree,
      lng: 0,
      radiusMeters: 40,
      readState: 'NOT_STARTED',
      heroName: null,
      ...rest,
    }),
  );
  const names = (events: { kind: ProximityKind; pointId: string }[]) =>
    events.map(({ kind, pointId }) => `${kind} ${pointId}`);
  return (atM: number, nowMs = 0) => {
    const step = tracker.advance({ lat: atM / perDegree, lng: 0 }, records, nowMs);
    return [names(step.notify), names(step.suppressed)];
  };
}

test('notifies once near a point and once in its range, and again only after the player has left', () => {
  const told: string[] = [];
  const go = walk({ a: { atM: 0 } }, told);
  expect(go(300)).toEqual([[], []]);
  expect(go(270)).toEqual([['approach a'], []]);
  expect([go(349), go(270)]).toEqual(Array(2).fill([[], []]));
  expect(go(39)).toEqual([['scanRange a'], []]);
  expect([go(60), go(30)]).toEqual(Array(2).fill([[], []]));
  expect(go(351)).toEqual([[], []]);
  expect(go(270)).toEqual([[], ['approach a']]);
  told.length = 0;
  go(351);
  expect(go(270, 4 * minute)).toEqual([['approach a'], []]);
});

test('does not notify on the first position, for completed points, or for the range of points without one', () => {
  const go = walk({ a: { atM: 0 }, read: { atM: 5, readState: 'COMPLETED' } });
  expect([go(10), go(12)]).toEqual(Array(2).fill([[], []]));
  const other = walk({
    read: { atM: 0, readState: 'COMPLETED' },
    bare: { atM: 0, radiusMeters: 0 },
  });
  other(400);
  expect(other(200)).toEqual([['approach bare'], []]);
  expect(other(0)).toEqual([[], []]);
});

test('notifies about the nearest of several points, and about the next one after three minutes', () => {
  const go = walk({ far: { atM: 0 }, near: { atM: -10 }, later: { atM: 200 }, last: { atM: 230 } });
  go(-300);
  expect(go(-260)).toEqual([['approach near'], ['approach far']]);
  expect(go(-60, 2 * minute)).toEqual([[], ['approach later']]);
  expect(go(-42, 3 * minute)).toEqual([['scanRange near', 'approach last'], []]);
});

test('notifies only about the range if the player enters it in one step', () => {
  const go = walk({ a: { atM: 0 }, b: { atM: 10 } });
  go(300);
  expect(go(20)).toEqual([['scanRange a', 'scanRange b'], []]);
});
