import type { StoneOpenAnswer, StudyAnswer } from '@/contract/pouch';
import { applyResponse } from './applyResponse';
import { get, post } from './client';
import { applyStoneOpened, applyStudyResult } from './stores/pouchCache';
import { applyScannerProgress, scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';

/**
 * `isNews`: the result counts as new, even if the server has sent it before. For a repeated request
 * whose result was never shown.
 */
async function openPouchStone(stoneId: string, { isNews = false } = {}): Promise<StoneOpenAnswer> {
  const lookTicket = scannerLookTicket();
  const response = await post('/v1/me/pouch/stones/:stoneId/open', { params: { stoneId } });
  const answer = isNews ? { ...response, replayed: false } : response;
  const { replayed, scanner } = answer;
  applyResponse({
    scanner: () => applyScannerProgress(scanner, { source: 'stone', replayed, lookTicket }),
    stones: () => applyStoneOpened(stoneId, answer),
    starterKit: () => applyStarterKitProgress(answer.starterKit, lookTicket),
  });
  return answer;
}

/** `isNews` as above. */
async function studySamples(
  cardId: string,
  targetStep: 2 | 3,
  { isNews = false } = {},
): Promise<StudyAnswer> {
  const lookTicket = scannerLookTicket();
  const response = await post('/v1/me/pouch/samples/:cardId/study', {
    params: { cardId },
    body: { targetStep },
  });
  const answer = isNews ? { ...response, replayed: false } : response;
  const { replayed, scanner } = answer;
  applyResponse({
    scanner: () => applyScannerProgress(scanner, { source: 'study', replayed, lookTicket }),
    study: () => applyStudyResult(cardId, answer),
  });
  return answer;
}

export const pouchApi = {
  getPouch: () => get('/v1/me/pouch'),
  getStoneCollection: () => get('/v1/me/stones'),
  openPouchStone,
  studySamples,
};
