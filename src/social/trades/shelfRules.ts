import type { ShelveState } from '@/contract/gifts';
import type { TextKey } from '@/i18n/textKeys';

/**
 * State of the button that puts a spare on the shelf; null if this app version does not know the
 * reason.
 */
export type ShelveKeyState = 'none' | 'ready' | 'guest' | 'full' | 'device' | 'empty';

export function shelveKeyState(shelve: ShelveState | null | undefined): ShelveKeyState | null {
  if (!shelve) return 'none';
  if (shelve.allowed) return 'ready';
  switch (shelve.reason) {
    case 'login':
      return 'guest';
    case 'early':
      return 'none';
    case 'full':
    case 'device':
      return shelve.reason;
    case 'none':
    case null:
      return 'empty';
    default:
      return null;
  }
}

/** For guests the button opens the sign-in. */
export const shelveKeyActive = (state: ShelveKeyState | null): boolean =>
  state === 'ready' || state === 'guest';

/** The text that explains why a spare cannot be put on the shelf. */
export function shelveSlotKey(state: ShelveKeyState | null): TextKey | null {
  if (state === 'full') return 'trades.shelf.full';
  return state === 'device' ? 'trades.errors.otherAccount' : null;
}

export type PouchShelfLine = {
  kind: 'held' | 'onShelf' | 'waiting';
  count: number;
  /** The sheet that lists them: the trade shelf, or the waiting gifts. */
  action: 'shelf' | 'pending';
};

/** Spares that have left the pouch and can still be taken back. */
export function pouchShelfLine(waiting: number, onShelf: number): PouchShelfLine | null {
  if (onShelf > 0) {
    const kind = waiting > 0 ? 'held' : 'onShelf';
    return { kind, count: waiting + onShelf, action: 'shelf' };
  }
  return waiting > 0 ? { kind: 'waiting', count: waiting, action: 'pending' } : null;
}
