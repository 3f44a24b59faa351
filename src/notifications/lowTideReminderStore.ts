import type { NotifPermission } from '@/api/notifPermissionStore';
import type { ScanAnswer } from '@/contract/scan';
import { createPhoneStore } from '@/foundation/phoneStore';
import { LOW_TIDE_REMINDER_KEY } from '@/foundation/storageKeys';
import { readStoredValue, writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';

/** "unset" until the reminder has been offered. */
type LowTideChoice = 'on' | 'off' | 'unset';

type LowTideReminderState = {
  choice: LowTideChoice;
  /** The player has scanned at low tide in this session of the app. */
  lowTideScanSeen: boolean;
  offerVisible: boolean;
  /** The map has shown a point by the sea in this session of the app. */
  seaNearby: boolean;
  noteSeaNearby(): void;
  noteScan(answer: ScanAnswer): void;
  /** Also stores the choice "off", so that the offer is shown only once. */
  showOffer(): void;
  setChoice(choice: 'on' | 'off'): void;
  dismissOffer(): void;
};

const parseLowTideChoice = (text: string | null): LowTideChoice =>
  text === 'on' || text === 'off' ? text : 'unset';

const isLowTideScan = (answer: ScanAnswer): boolean => answer.reading?.lowTide?.openNow === true;

type OfferInputs = Pick<LowTideReminderState, 'choice' | 'lowTideScanSeen'> & {
  notificationsEnabled: boolean;
  permission: NotifPermission;
};

/** Offers the reminder only if the player would receive it. */
export const decideLowTideOffer = (now: OfferInputs): 'offer' | 'no' =>
  now.choice === 'unset' &&
  now.lowTideScanSeen &&
  now.notificationsEnabled &&
  now.permission === 'granted'
    ? 'offer'
    : 'no';

export const useLowTideReminder = createPhoneStore<LowTideReminderState>()((set, get) => ({
  // While the secure store cannot be read, "off": the player may have answered already, and must not
  // be asked twice.
  choice: readStoredValue(LOW_TIDE_REMINDER_KEY, parseLowTideChoice, 'off', (choice) =>
    set({ choice }),
  ),
  lowTideScanSeen: false,
  offerVisible: false,
  seaNearby: false,
  noteSeaNearby: () => {
    if (!get().seaNearby) set({ seaNearby: true });
  },
  noteScan: (answer) => {
    if (!get().lowTideScanSeen && isLowTideScan(answer)) set({ lowTideScanSeen: true });
  },
  showOffer: () => {
    storeChoice('off');
    set({ choice: 'off', offerVisible: true });
  },
  setChoice: (choice) => {
    storeChoice(choice);
    set({ choice, offerVisible: false });
  },
  dismissOffer: () => set({ offerVisible: false }),
}));

/** Turns the low tide reminder on together with notifications, if the player is near the sea. */
export function remindOfTideNearSea(): void {
  const { seaNearby, choice, setChoice } = useLowTideReminder.getState();
  if (!seaNearby || choice === 'on') return;
  setChoice('on');
  logWalk('notify', 'low tide reminder on with notifications (sea nearby)');
}

const storeChoice = (choice: 'on' | 'off') => writeStoredText(LOW_TIDE_REMINDER_KEY, choice);
