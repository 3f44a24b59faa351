import type { ScanAnswer } from '@/contract/scan';

/**
 * True if the scan's animation already showed this response. Compared by identity, because two
 * scans can have equal results.
 */
export const findShownInScene = (reported: ScanAnswer | null, answer: ScanAnswer | null) =>
  reported !== null && reported === answer;

/**
 * True if the player first sees the poster in the report. New badge grades wait until the report
 * closes.
 */
export const posterInReport = (answer: ScanAnswer | null, findShown: boolean) =>
  answer?.status === 'card' && !(findShown && answer.card?.isDuplicate === true);
