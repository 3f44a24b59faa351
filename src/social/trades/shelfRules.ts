import type { ShelveState } from '@/contract/gifts';
import type { TextKey } from '@/i18n/textKeys';

/** How the key stands that puts a spare on the shelf; null for a reason that this app does not know. */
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

/** A guest's press asks for a sign-in. */
export const shelveKeyActive = (state: ShelveKeyState | null): boolean =>
  state === 'ready' || state === 'guest';

/** What stands against it, in words. */
export function shelveSlotKey(state: ShelveKeyState | null): TextKey | null {
  if (state === 'full') return 'trades.shelf.full';
  return state === 'device' ? 'trades.errors.otherAccount' : null;
}

export type PouchShelfLine = {
  kind: 'held' | 'onShelf' | 'waiting';
  count: number;
  /** Which sheet has them: that of the shelf, or that of waiting gifts. */
  action: 'shelf' | 'pending';
};

/** What has left the pouch and can still be taken back. */
export function pouchShelfLine(waiting: number, onShelf: number): PouchShelfLine | null {
  if (onShelf > 0) {
    const kind = waiting > 0 ? 'held' : 'onShelf';
    return { kind, count: waiting + onShelf, action: 'shelf' };
  }
  return waiting > 0 ? { kind: 'waiting', count: waiting, action: 'pending' } : null;
}
