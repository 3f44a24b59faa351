import type { NotifPermission } from '@/api/notifPermissionStore';
import type { ScanAnswer } from '@/contract/scan';
import { createPhoneStore } from '@/foundation/phoneStore';
import { LOW_TIDE_REMINDER_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { logWalk } from '@/foundation/walkLog';

/** "unset" until the reminder was offered once. */
type LowTideChoice = 'on' | 'off' | 'unset';

type LowTideReminderState = {
  choice: LowTideChoice;
  /** A scan in this run found the tide low. */
  lowTideScanSeen: boolean;
  offerVisible: boolean;
  /** A point on the map in this run lay at the sea. */
  seaNearby: boolean;
  noteSeaNearby(): void;
  noteScan(answer: ScanAnswer): void;
  /** Once shown, the offer never comes back: the choice is no longer open. */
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

/** Only to whom a reminder would also come. */
export const decideLowTideOffer = (now: OfferInputs): 'offer' | 'no' =>
  now.choice === 'unset' &&
  now.lowTideScanSeen &&
  now.notificationsEnabled &&
  now.permission === 'granted'
    ? 'offer'
    : 'no';

export const useLowTideReminder = createPhoneStore<LowTideReminderState>()((set, get) => ({
  choice: readChoice((choice) => set({ choice })),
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

/** Whoever turns notifications on by the sea hears of the tide as well, without another question. */
export function remindOfTideNearSea(): void {
  const { seaNearby, choice, setChoice } = useLowTideReminder.getState();
  if (!seaNearby || choice === 'on') return;
  setChoice('on');
  logWalk('notify', 'low tide reminder on with notifications (sea nearby)');
}

/** While the phone cannot say so the player may have answered already, and is not asked twice. */
function readChoice(late: (choice: LowTideChoice) => void): LowTideChoice {
  const text = readStoredText(LOW_TIDE_REMINDER_KEY, (known) => late(parseLowTideChoice(known)));
  return text === undefined ? 'off' : parseLowTideChoice(text);
}

const storeChoice = (choice: 'on' | 'off') => writeStoredText(LOW_TIDE_REMINDER_KEY, choice);
