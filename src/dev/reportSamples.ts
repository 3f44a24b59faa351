import { progress, scan } from '@/api/testing/records';
import type { ScanAnswer } from '@/contract/scan';
import { cardAnswer, testAssembly, testCard } from '@/find/testAnswers';
import { extraOf } from './cases/scanAnswerParts';
import { allFindFixtures } from './cases/scanExtraFixtures';

/** Those that tests walk through with large letters. */
const walked = [
  'firstInferred',
  'newConfirmed',
  'newInferred5',
  'assembled',
  'partPlan',
  'studyAdded',
  'studyTaken',
  'studyFull',
  'siteRead',
  'emptyNearest',
  'levelUp',
  'rockCard',
  'albumClosed',
  'findFifthGiven',
  'find5Look',
  'findFirst',
];

const xp = { scanner: progress(40) };

/** What no case has: rare turns of a find, and answers that lack what they should bring. */
const others: Record<string, ScanAnswer> = {
  upgrade: cardAnswer(
    {
      isDuplicate: true,
      copies: 4,
      finish: 'VERY_RARE',
      finishUpgraded: true,
      previousFinish: 'COMMON',
    },
    { ...xp, album: extraOf({ x: 5, extras: 1 }) },
  ),
  place: scan({
    ...xp,
    assembly: testAssembly(1, 4),
    placeCard: testCard({ name: 'Old quarry' }),
  }),
  broken: { ...scan({ status: 'card' }), card: { id: 'card' } as never },
  missing: scan({ status: 'card' }),
};

/** Answers of a scan by their names. */
export const reportSamples: Record<string, ScanAnswer> = {
  ...Object.fromEntries(
    allFindFixtures.filter(({ id }) => walked.includes(id)).map(({ id, result }) => [id, result]),
  ),
  ...others,
};
