import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { writeChanges } from '@/foundation/keepOnPhone';
import { createPhoneStore } from '@/foundation/phoneStore';
import { FIFTH_SCAN_COACH_KEY } from '@/foundation/storageKeys';

const file = createJsonFileStore(FIFTH_SCAN_COACH_KEY);

const readShown = (): boolean => file.read() === true;

/** Whether the hint that explains the scan charge has opened on this phone. */
export const useFifthScanCoach = createPhoneStore(() => ({ shown: readShown() }));
writeChanges(useFifthScanCoach, ({ shown }) => shown, file.write);

export const markFifthScanCoachShown = (): void => useFifthScanCoach.setState({ shown: true });
