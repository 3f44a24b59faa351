import type { ReactElement } from 'react';
import { progress, scan } from '@/api/testing/records';
import type { ScanAnswer } from '@/contract/scan';
import { ScanResultModal } from '@/find/ScanResultModal';
import { cardAnswer, testAssembly, testCard } from '@/find/testAnswers';
import { Case } from '../Case';
import { emptyResult, extraOf } from '../cases/scanAnswerParts';

const nothing = () => {};
const xp = { scanner: progress(40) };
const duplicate = { ...xp, album: extraOf({ x: 5, extras: 1 }) };
const { nearest } = emptyResult(true);

const report = (result: ScanAnswer) => (
  <Case>
    <ScanResultModal
      visible
      result={result}
      ctaState={{ kind: 'toPoint', targetId: 'p2', distanceM: 250, revived: false, reason: null }}
      onFollowCta={nothing}
      onClose={nothing}
    />
  </Case>
);

/** Rare kinds of finds, and responses with missing fields. `/dev-find` has all others. */
export const reports: Record<string, ReactElement> = {
  upgrade: report(
    cardAnswer(
      {
        isDuplicate: true,
        copies: 4,
        finish: 'VERY_RARE',
        finishUpgraded: true,
        previousFinish: 'COMMON',
      },
      duplicate,
    ),
  ),
  /** The response to a repeated request: everything is shown at once. */
  replayed: report(cardAnswer({ isDuplicate: true, copies: 2 }, { ...duplicate, replayed: true })),
  place: report(
    scan({ ...xp, assembly: testAssembly(1, 4), placeCard: testCard({ name: 'Old quarry' }) }),
  ),
  /** The nearest real find is in the direction with the longest name. */
  empty: report({
    ...emptyResult(true),
    nearest: nearest && { ...nearest, distance: { ...nearest.distance, bearingDeg: 70 } },
  }),
  broken: report({ ...scan({ status: 'card' }), card: { id: 'card' } as never }),
  missing: report(scan({ status: 'card' })),
};
