import { serverNowMs } from '@/api/serverClock';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { toastAndLogMessage } from '@/journal/activityLogActions';
import { type ScanFailure, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { noteLostAnswer } from './mapPointsActions';

/**
 * Tells the player in a line why something that they have pressed on the map came to nothing.
 * `isExplained`: a control that is in view says so already.
 */
export function tellFailure(logTag: string, failure: ScanFailure, isExplained = false): void {
  const { code } = failure;
  logWalk(logTag, `refused code=${code}`);
  if (code === 'NETWORK') noteLostAnswer();
  // The login wall is already open, and says what to do.
  if (isExplained || code === 'LOGIN_REQUIRED') return;
  const message = scanFailureMessage(failure, useLocaleStore.getState().lang, serverNowMs());
  toastAndLogMessage(message, scanFailureTone(failure));
}
