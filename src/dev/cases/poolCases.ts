import type { MapPoint, PointPreview, PoolEntry } from '@/contract/mapPoints';
import { testCreature, testPreview } from '@/points/testPoint';
import { casePoint, caseReading, type Origin, placeFrom } from './casePoints';
import { figureOf } from './figures';
import { memberOf, namesOf } from './memberOf';
import { caseSignal } from './signalCases';

export const DEV_POOL_POINT_ID = 'dev-pool-point';

const triceratops = () =>
  testCreature('Triceratops', {
    vernacularName: { ru: 'Трицератопс', en: 'Triceratops' },
    silhouette: figureOf('triceratops', 'dev-tri'),
  });
const smilodon = () =>
  testCreature('Smilodon', {
    vernacularName: { ru: 'Смилодон', en: 'Smilodon' },
    silhouette: figureOf('smilodon', 'dev-smilo', 'Dev Author'),
  });
const ichthyosaur = (name: string, rest: Partial<PoolEntry> = {}) =>
  testCreature(name, {
    kind: 'INFERRED',
    silhouette: figureOf('ichthyosaurus', 'dev-ichthyo'),
    ...rest,
  });

const four = (...copies: [number, number, number, number]): PoolEntry[] =>
  [
    triceratops(),
    ichthyosaur('Ichthyosaurus', { vernacularName: { ru: 'Ихтиозавр', en: 'Ichthyosaur' } }),
    smilodon(),
    ichthyosaur('Stenopterygius'),
  ].map((entry, index) => ({ ...entry, ownedCopies: copies[index] ?? 0 }));

const previewOf = (pool: PoolEntry[], poolTotal: number, poolNew: number): PointPreview =>
  testPreview({ pool, poolTotal, poolNew });

const previews = {
  four2new: () => previewOf(four(0, 0, 1, 2), 4, 2),
  pool7: () => previewOf(four(0, 0, 1, 2), 7, 5),
  allOwned: () => previewOf(four(1, 3, 1, 2), 4, 0),
  single: () => previewOf([triceratops()], 1, 1),
  noSilhouette: () =>
    previewOf(
      [
        testCreature('Belemnitella', { kind: 'INFERRED' }),
        testCreature('Inoceramus', {
          vernacularName: { ru: 'Иноцерам', en: 'Inoceramus' },
          ownedCopies: 1,
        }),
      ],
      2,
      1,
    ),
  mixedKinds: () =>
    previewOf(
      [
        triceratops(),
        { ...triceratops(), kind: 'INFERRED' },
        { ...smilodon(), ownedCopies: 1 },
        { ...smilodon(), kind: 'INFERRED', ownedCopies: 1 },
      ],
      4,
      2,
    ),
  far: () => null,
  none: () => previewOf([], 0, 0),
  signal: () => previewOf(four(0, 0, 1, 2), 4, 2),
  afterScan: (step) =>
    step === 0 ? previewOf(four(0, 0, 1, 2), 4, 2) : previewOf(four(0, 1, 1, 2), 4, 1),
} satisfies Record<string, (step: number) => PointPreview | null>;
export const DEV_POOL_CASES = namesOf(previews);
export const isDevPoolCase = memberOf(DEV_POOL_CASES);

/** A point with the creatures of this case. An unknown case has none. */
export function devPoolPoints(
  caseId: string | null | undefined,
  origin: Origin,
  step = 0,
): MapPoint[] {
  const point = casePoint(DEV_POOL_POINT_ID, placeFrom(origin, 170, 60), {
    signal: caseId === 'signal' ? caseSignal('dev-pool-signal') : null,
  });
  const preview = isDevPoolCase(caseId) ? previews[caseId](step) : null;
  return [{ ...point, reading: caseReading('NOT_STARTED', 4), preview }];
}
