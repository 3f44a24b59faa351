import type { ScanAnswer } from '@/contract/scan';

/** Whether the scene already showed this very answer. Equal content is not enough: answers are told by identity. */
export const findShownInScene = (reported: ScanAnswer | null, answer: ScanAnswer | null) =>
  reported !== null && reported === answer;

/** Whether the report is where the player first sees the find's poster; grade-ups wait for it to close. */
export const posterInReport = (answer: ScanAnswer | null, findShown: boolean) =>
  answer?.status === 'card' && !(findShown && answer.card?.isDuplicate === true);
