import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { createPhoneStore } from '@/foundation/phoneStore';
import { FIFTH_SCAN_COACH_KEY } from '@/foundation/storageKeys';

const mark = createJsonFileStore(FIFTH_SCAN_COACH_KEY);

const readShown = (): boolean => mark.read() === true;

/** Whether this phone has explained the scan charge by itself. */
export const useFifthScanCoach = createPhoneStore(() => ({ shown: readShown() }));

export function markFifthScanCoachShown(): void {
  if (useFifthScanCoach.getState().shown) return;
  useFifthScanCoach.setState({ shown: true });
  try {
    mark.write(true);
  } catch {
    // It is explained once more after the next start.
  }
}
