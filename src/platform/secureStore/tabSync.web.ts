import { phoneStorage, stopStoring } from '../phone/phoneStorage.web';
import type { TabSyncHandlers } from './tabSync';

const storage = phoneStorage('secure');

/** The value of each key that this window last read or wrote. */
const known = new Map<string, string | null>();

let playerOf: TabSyncHandlers['playerOf'] = (text) => text;
const playerIn = (text: string | null | undefined) => (text ? playerOf(text) : null);

const isChangedElsewhere = (key: string) =>
  known.has(key) && playerIn(storage.get(key)) !== playerIn(known.get(key));

function beginAnew(): void {
  stopStoring();
  globalThis.location?.reload();
}

/**
 * Reloads this window if another one has changed the player in any of these entries. Otherwise two
 * windows of the same phone would overwrite each other's data. A renewed token is only reported.
 */
export function reloadOnOtherTabChange(keys: readonly string[], handlers: TabSyncHandlers): void {
  playerOf = handlers.playerOf;
  for (const key of keys) known.set(key, storage.get(key));
  const look = () => {
    if (keys.some(isChangedElsewhere)) return beginAnew();
    for (const key of keys) {
      const text = storage.get(key);
      if (text === known.get(key)) continue;
      known.set(key, text);
      if (text) handlers.onRenewal(key, text);
    }
  };
  // A page in the back/forward cache receives no storage events until it is shown again.
  for (const event of ['storage', 'pageshow']) globalThis.addEventListener?.(event, look);
}

/** Changes an entry, unless another window has changed it first. */
export function changeAlone(key: string, change: () => void): void {
  if (isChangedElsewhere(key)) {
    beginAnew();
    throw new Error('Another window has changed this entry');
  }
  change();
  if (known.has(key)) known.set(key, storage.get(key));
}
