import { serverNowMs } from '@/api/serverClock';
import { logWalk } from '@/foundation/walkLog';
import { useLocaleStore } from '@/i18n/localeStore';
import { toastAndLogMessage } from '@/journal/activityLogActions';
import { translateNow } from '@/journal/activityLogStore';
import { type ScanFailure, scanFailureMessage, scanFailureTone } from '@/scan/scanFailure';
import { noteLostAnswer } from './mapPointsActions';

/**
 * Shows a toast with the reason why an action on the map failed, and returns its text. Pass
 * `isExplained` if a visible control already shows the reason.
 */
export function showFailure(logTag: string, failure: ScanFailure, isExplained = false): string {
  const { code } = failure;
  logWalk(logTag, `refused code=${code}`);
  if (code === 'NETWORK') noteLostAnswer();
  // The login wall is already open and explains it.
  if (isExplained || code === 'LOGIN_REQUIRED') return '';
  const message = scanFailureMessage(failure, useLocaleStore.getState().lang, serverNowMs());
  toastAndLogMessage(message, scanFailureTone(failure));
  return translateNow(message);
}
