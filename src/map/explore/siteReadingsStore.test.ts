import { scan } from '@/api/testing/records';
import { testReading, testRefresh } from '@/points/testPoint';
import { useSession } from '@/session/sessionStore';
import { scanNeedsMapRefetch, siteFullyRead, useSiteReadings } from './siteReadingsStore';

const open = testReading('OPEN');
const done = testReading('COMPLETED');
const { rememberScan, reset } = useSiteReadings.getState();
const remembered = () => Object.fromEntries(useSiteReadings.getState().byPointId);

beforeEach(reset);

it('stores the reading that a scan returned', () => {
  const before = useSiteReadings.getState().byPointId;
  rememberScan(scan({ reading: open }));
  expect(useSiteReadings.getState().byPointId).not.toBe(before);
  rememberScan(scan({ reading: done }));
  expect(remembered()).toEqual({ p1: done });
});

it('stores nothing from a scan without a find or without a point', () => {
  rememberScan(scan({ reading: open }));
  rememberScan(scan({ status: 'no_content', reading: done }));
  rememberScan(scan({ site: { ...scan().site, mapPointId: null }, reading: done }));
  rememberScan(scan());
  expect(remembered()).toEqual({ p1: open });
});

it('is reset for the next player', () => {
  const { setSession } = useSession.getState();
  setSession('first', 'guest');
  rememberScan(scan({ reading: done }));
  setSession('second', 'account', 'last');
  expect(remembered()).toEqual({ p1: done });
  setSession('third', 'account');
  expect(remembered()).toEqual({});
});

it.each([
  ['sample', false, true],
  ['card', false, true],
  ['site_read', false, false],
  ['site_read', true, true],
  ['no_content', true, true],
] as const)('a scan with result %s (revived point: %s) refetches the points: %s', (...args) => {
  const [status, revived, expected] = args;
  expect(scanNeedsMapRefetch(status, revived)).toBe(expected);
});

it.each([
  ['never read', null, null, false],
  ['open', open, null, false],
  ['completed', done, null, true],
  ['completed and not revived', done, testRefresh(), true],
  ['completed and revived', done, testRefresh({ available: true }), false],
])('completely read: %s', (_name, reading, refresh, expected) => {
  expect(siteFullyRead(reading, refresh)).toBe(expected);
});
