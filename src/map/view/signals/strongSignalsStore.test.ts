import { testPoint } from '@/points/testPoint';
import { mapReadoutProperties } from '../../explore/pointSign';
import type { SignalRow } from './signalPlan';

const mockFile: { value: unknown; full: boolean } = { value: null, full: false };
jest.mock('@/foundation/jsonFileStore', () => ({
  createJsonFileStore: () => ({
    read: () => mockFile.value,
    write: (value: unknown) => {
      if (mockFile.full) throw new Error('No room');
      mockFile.value = value;
    },
  }),
}));

const props = mapReadoutProperties(testPoint('p'), {
  ...{ readState: 'NOT_STARTED', selected: false, goal: false, drawAsField: false },
});
const row = (signalId: string): SignalRow => ({
  ...{ signalId, pointId: 'p', lng: 37, lat: 55, props },
});

/** Starts the app with this stored value. */
function start(stored: unknown) {
  mockFile.value = stored;
  mockFile.full = false;
  let fresh!: typeof import('./strongSignalsStore');
  jest.isolateModules(() => {
    fresh = require('./strongSignalsStore');
  });
  const sync = (now: number, ...ids: string[]) =>
    fresh.syncStrongSignals({
      ...{ now, current: ids.map(row), pointIds: new Set(['p']), reduceMotion: false },
    });
  return { ...fresh, sync, signals: () => fresh.useStrongSignalsStore.getState() };
}

it('animates each signal once, across restarts too', () => {
  expect(start(['old', 7, 'a']).sync(0, 'a', 'b').appeared).toEqual(['b']);
  expect(mockFile.value).toEqual(['old', 'a', 'b']);
  expect(start(mockFile.value).sync(0, 'a', 'b').appeared).toEqual([]);
  expect(start({ not: 'a list' }).sync(0, 'a').appeared).toEqual(['a']);
});

it('remembers the last forty signals, even if they cannot be stored', () => {
  const ids = Array.from({ length: 40 }, (_, i) => `s${i}`);
  const { sync, signals } = start(ids);
  sync(0, 'new');
  expect(mockFile.value).toEqual([...ids.slice(1), 'new']);
  mockFile.full = true;
  sync(1, 'newer');
  expect(signals().shown).toMatchObject([{ signalId: 'newer' }]);
  sync(2);
  expect(sync(3, 'newer').appeared).toEqual([]);
});

it('drops a signal after its exit animation, or at once if it returns', () => {
  const { sync, signals, dropLeftSignals } = start([]);
  sync(0, 'a', 'b');
  sync(1000);
  expect(signals()).toMatchObject({ shown: [], leaving: [{ leaveAt: 1000 }, { leaveAt: 1000 }] });
  sync(1100, 'a');
  expect(signals()).toMatchObject({ shown: [{ signalId: 'a' }], leaving: [{ signalId: 'b' }] });
  dropLeftSignals(1179, 180);
  expect(signals().leaving).toHaveLength(1);
  dropLeftSignals(1180, 180);
  expect(signals().leaving).toHaveLength(0);
});
