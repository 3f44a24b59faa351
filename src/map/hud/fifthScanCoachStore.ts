import { keepOnPhone } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { FIFTH_SCAN_COACH_KEY } from '@/foundation/storageKeys';

/** Whether this phone has explained the scan charge by itself. */
export const useFifthScanCoach = createPhoneStore(() => ({ shown: false }));

keepOnPhone(useFifthScanCoach, FIFTH_SCAN_COACH_KEY, {
  load: (stored) => ({ shown: stored === true }),
  save: ({ shown }) => shown,
});

export const markFifthScanCoachShown = (): void => useFifthScanCoach.setState({ shown: true });
