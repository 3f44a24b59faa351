import type { Silhouette } from '@/contract/card';
import type { DrumCandidate, MapPoint } from '@/contract/mapPoints';
import type { ScanAnswer, ScanDrum } from '@/contract/scan';
import { scanFindOf } from '@/scan/sweep/sceneAnswer';
import { casePoint, caseReading, cretaceousSea } from './casePoints';
import { figureOf } from './figures';
import { DEV_FIND_FIXTURES, fixtureNamed } from './findFixtures';
import { memberOf } from './memberOf';

export const DEV_DRUM_CASES = [
  'four',
  'three',
  'two',
  'one',
  'late',
  'auto',
  'coach',
  'short',
  'none',
] as const;
export type DevDrumCase = (typeof DEV_DRUM_CASES)[number];
export const isDevDrumCase = memberOf(DEV_DRUM_CASES);

export type DrumFixture = {
  point: MapPoint;
  result: ScanAnswer;
  /** The event that starts the delay of the response. */
  answerFrom: 'mount' | 'firstPass';
  answerAfterMs: number;
  /** Set if the player has swept this layer before. */
  knownLayerKey: string | null;
};

const candidateCount = 4;

/** Completes the sample's candidate, so that the find is a card. */
function finished(result: ScanAnswer): ScanAnswer {
  const { sample, reading, status } = result;
  if (!sample || !reading || (status !== 'card' && status !== 'sample')) return result;
  const { candidateOrdinal: ordinal, kind, track, rarity } = sample;
  const candidate = { ordinal, kind, track, rarity, name: null, cardKey: null };
  return {
    ...result,
    reading: {
      ...reading,
      candidates: [{ ...candidate, samplesCollected: 1, samplesRequired: 1, completed: true }],
    },
  };
}

const plate = (
  taxonName: string,
  kind: DrumCandidate['kind'],
  ownedCopies: number,
  silhouette: Silhouette | null = null,
): DrumCandidate => ({ taxonName, vernacularName: null, kind, silhouette, ownedCopies });

function drumOf(caseId: DevDrumCase, result: ScanAnswer): ScanDrum | undefined {
  const find = scanFindOf(result);
  const triceratops = plate(
    'Triceratops',
    'CONFIRMED',
    0,
    figureOf('triceratops', 'dev-drum-tri', 'Dev Author'),
  );
  const winner = plate(
    find?.taxonName ?? 'Ammonites',
    find?.kind ?? 'INFERRED',
    0,
    figureOf('ichthyosaurus', 'dev-drum-ichthyo'),
  );
  const mosasaurus = plate('Mosasaurus', 'INFERRED', 1);
  const smilodon = plate(
    'Smilodon',
    'CONFIRMED',
    2,
    figureOf('smilodon', 'dev-drum-smilo', 'Dev Author'),
  );
  switch (caseId) {
    case 'none':
      return undefined;
    case 'one':
      return { plates: [{ ...winner, silhouette: null }], winnerIndex: 0 };
    case 'two':
      return { plates: [winner, smilodon], winnerIndex: 0 };
    case 'three':
      return { plates: [triceratops, winner, smilodon], winnerIndex: 1 };
    default:
      return { plates: [triceratops, winner, mosasaurus, smilodon], winnerIndex: 1 };
  }
}

const lateAnswers: Partial<Record<DevDrumCase, number>> = { late: 6000, auto: 400 };

/** The point to sweep, and the response to its scan. */
export function devDrumFixture(caseId: DevDrumCase): DrumFixture {
  const answer = finished(fixtureNamed(DEV_FIND_FIXTURES, 'newInferred1').result);
  const drum = drumOf(caseId, answer);
  const knownLayerKey = caseId === 'short' ? 'dev-drum-known-layer' : null;
  const lateMs = lateAnswers[caseId];
  return {
    point: {
      ...casePoint('dev-drum-point', { lat: 0, lng: 0 }),
      inRange: true,
      location: { name: 'dev-drum', description: '', imageUrl: null },
      paleo: { ...cretaceousSea, unitId: knownLayerKey },
      reading: caseReading('NOT_STARTED', drum?.plates.length ?? candidateCount),
    },
    result: { ...answer, ...(drum && { drum }) },
    answerFrom: lateMs === undefined ? 'mount' : 'firstPass',
    answerAfterMs: lateMs ?? 500,
    knownLayerKey,
  };
}
