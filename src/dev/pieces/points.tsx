import type { ReactElement } from 'react';
import type { PoolEntry } from '@/contract/mapPoints';
import { testSilhouette } from '@/find/testAnswers';
import { Screen } from '@/foundation/ui/Screen';
import {
  MapPointActionSheet,
  type MapPointActionSheetProps,
} from '@/map/sheet/MapPointActionSheet';
import type { LivePlace } from '@/points/reach';
import {
  testCreature,
  testPaleo,
  testPoint,
  testPreview,
  testReading,
  testRefresh,
} from '@/points/testPoint';
import { Case } from '../Case';
import { albumNameOf, caseSignal } from '../cases/signalCases';

const creature = (taxonName: string, en: string, ru: string, rest: Partial<PoolEntry> = {}) =>
  testCreature(taxonName, {
    vernacularName: { en, ru },
    silhouette: testSilhouette(taxonName),
    ...rest,
  });

const pool = [
  creature('Perisphinctes', 'Ammonite', 'Аммонит', { ownedCopies: 2 }),
  creature('Diplodocus', 'Diplodocus', 'Диплодок', { ownedCopies: 1, kind: 'INFERRED' }),
  creature('Pterodactylus', 'Pterodactyl', 'Птеродактиль'),
  testCreature('Steneosaurus', { kind: 'INFERRED' }),
];
const preview = testPreview({ pool, poolTotal: 7, poolNew: 5, next: pool[2] });

const today = (hour: number, minute = 0) => {
  const moment = new Date();
  moment.setHours(hour, minute, 0, 0);
  return moment.toISOString();
};
const tide = {
  openNow: true,
  dropM: 1.2,
  lowWaterAt: today(14, 10),
  turnAt: null,
  readingPending: true,
};
const here: LivePlace = { inRange: true, distanceM: 12 };
const far: LivePlace = { inRange: false, distanceM: 1234 };

const drift = { distanceM: 23e5, direction: 'SW', deepTime: false, extrapolated: false } as const;
const other = { state: 'other', month: '2025-09', showYear: true, mapFlag: false } as const;
const me = { state: 'me', month: '2026-04', showYear: false, mapFlag: true } as const;
/** Its album has one of the longest names. */
const signal = {
  ...caseSignal('signal'),
  albumName: albumNameOf('Llandovery', 'MARGINAL', [443.8, 433.4], true),
};

const location = {
  name: 'Воробьёвы горы',
  description:
    'A high bank over the river, with a path along the slope. The clay here still gives up shells after heavy rain, and landslides open a fresh wall every few years.',
  imageUrl: null,
};

const tabBar = 76;

type Props = Partial<MapPointActionSheetProps>;

const nothing = () => {};

/** The sheet of a point, over an empty map and above the tab bar. */
const sheet = (id: string, point: Parameters<typeof testPoint>[1], props: Props = {}) => (
  <Case>
    <Screen title="Map" sheetInset={tabBar}>
      <MapPointActionSheet
        selected={testPoint(id, point)}
        reading={testReading('NOT_STARTED')}
        canScan={props.place?.inRange === true}
        place={null}
        fixKnown
        isScanPending={false}
        scanPhase="idle"
        sweepStartedAt={0}
        onScan={nothing}
        onNext={nothing}
        onClose={nothing}
        bottomInset={tabBar}
        onToggleRouteLine={nothing}
        {...props}
      />
    </Screen>
  </Case>
);

/** One point for each state of its sheet. */
export const points: Record<string, ReactElement> = {
  unread: sheet(
    'unread',
    {
      preview,
      location,
      paleo: testPaleo({ drift, hasConfirmedNearby: true }),
      traces: { count: 10, stepped: true },
      firstFinder: other,
    },
    { place: here },
  ),
  far: sheet(
    'far',
    {
      paleo: testPaleo({ rockKey: 'METAMORPHIC_UNDIFF' }),
      traces: { count: 0, stepped: false },
    },
    { place: far },
  ),
  signal: sheet(
    'signal',
    {
      signal,
      preview: testPreview({ pool, poolTotal: 4, poolNew: 2 }),
      traces: { count: 4, stepped: false },
      firstFinder: me,
    },
    { place: here, scanLocked: true },
  ),
  gift: sheet(
    'gift',
    {
      paleo: null,
      location,
      signal: { ...caseSignal('signal', 'realFind'), gift: true },
    },
    { place: far },
  ),
  tide: sheet(
    'tide',
    {
      paleo: testPaleo({ epochKey: null, epochName: null }),
      preview: testPreview({
        lowTide: tide,
        pool,
        poolTotal: 4,
        poolNew: 2,
        next: creature('Mammuthus', 'Woolly mammoth', 'Шерстистый мамонт', {
          samplesCollected: 2,
          samplesRequired: 5,
        }),
      }),
    },
    { place: here, reading: testReading('OPEN') },
  ),
  read: sheet(
    'read',
    {
      refresh: testRefresh({ coverageShare: 0.4 }),
      preview: testPreview({ pool: pool.slice(0, 2), poolTotal: 2, poolNew: 0 }),
      traces: { count: 1, stepped: false },
      firstFinder: me,
    },
    { place: here, reading: testReading('COMPLETED') },
  ),
  woken: sheet(
    'woken',
    {
      refresh: testRefresh({ available: true, revivalReason: 'rain' }),
      preview: testPreview(),
    },
    { place: here, reading: testReading('COMPLETED') },
  ),
  lost: sheet('lost', { paleo: null }, { fixKnown: false }),
};
