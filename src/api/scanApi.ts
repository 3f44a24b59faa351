import type { ScanAnswer, ScanRequest } from '@/contract/scan';
import { applyResponse } from './applyResponse';
import { get, post } from './client';
import { invalidateQuery } from './invalidateQueries';
import { queryClient } from './queryClient';
import { applyScanAlbum } from './stores/albumStore';
import { applyScanInviteGift } from './stores/inviteGiftStore';
import { applyScanNewbieDay } from './stores/newbieWeekStore';
import { applyScanPouchStone, applyScanStudySample, POUCH_KEY } from './stores/pouchCache';
import { applyScanCharge } from './stores/scanChargeStore';
import { applyScannerProgress, scannerLookTicket } from './stores/scannerStore';
import { applyStarterKitProgress } from './stores/starterKitStore';
import { useWalkStore } from './stores/walkStore';
import { applyWalkTaskAction } from './stores/walkTaskStore';

/** Applies the result of a scan to the stores. */
function applyScan(answer: ScanAnswer, lookTicket = scannerLookTicket()): void {
  const { replayed } = answer;
  applyResponse({
    scanner: () => applyScannerProgress(answer.scanner, { source: 'scan', replayed, lookTicket }),
    album: () => applyScanAlbum(answer.album, { replayed }),
    walkTask: () => applyWalkTaskAction(answer.walkTask, { source: 'scan', replayed }),
    pouchStone: () => applyScanPouchStone(answer.pouchStone),
    scanCharge: () => applyScanCharge(answer.scanCharge, { replayed }),
    newbieDay: () => applyScanNewbieDay(answer.newbieDay, { replayed }),
    study: () => applyScanStudySample(answer.status === 'card' ? answer.card : null),
    walk: () => useWalkStore.getState().applyScanWalk(answer.walk),
    starterKit: () => {
      if (!replayed) applyStarterKitProgress(answer.starterKit, lookTicket);
    },
    invite: () => applyScanInviteGift(answer.invite),
  });
}

/**
 * Applies a response that may be hours old. The walk may have ended since, and the pouch may have
 * changed, so both are refetched.
 */
function applyOldScan(answer: ScanAnswer, lookTicket?: number): void {
  applyScan(answer, lookTicket);
  for (const key of [['walks', 'summary'], POUCH_KEY]) void invalidateQuery(queryClient, key);
}

/**
 * `isNews`: the result counts as new, even if the server has sent it before. For a repeated request
 * whose result was never shown.
 */
async function scan(
  request: ScanRequest,
  { isNews = false, ...options }: { isNews?: boolean; isAwaited?: () => boolean } = {},
): Promise<ScanAnswer> {
  const lookTicket = scannerLookTicket();
  const response = await post('/v1/scan', { body: request, ...options });
  const answer = isNews ? { ...response, replayed: false } : response;
  // The server repeats its first response unchanged.
  if (response.replayed) applyOldScan(answer, lookTicket);
  else applyScan(answer, lookTicket);
  return answer;
}

export const scanApi = {
  scan,
  applyOldScan,
  getLayerSamples: (unitId: string, limit = 50) =>
    get('/v1/layers/:unitId/samples', { params: { unitId }, query: { limit } }),
};
