import { phoneStorage, stopStoring } from '../phone/phoneStorage.web';
import type { OneWindow } from './oneWindow';

const storage = phoneStorage('secure');

/** By key, what this window has last known to be there. */
const known = new Map<string, string | null>();

let playerOf: OneWindow['playerOf'] = (text) => text;
const playerIn = (text: string | null | undefined) => (text ? playerOf(text) : null);

const isChangedElsewhere = (key: string) =>
  known.has(key) && playerIn(storage.get(key)) !== playerIn(known.get(key));

function beginAnew(): void {
  stopStoring();
  globalThis.location?.reload();
}

/**
 * A browser may show one phone in several windows. Once another one has changed the player in one of these texts,
 * this one writes nothing over it, and reloads with what is there. A token that was only renewed is reported.
 */
export function keepToOneWindow(keys: readonly string[], window: OneWindow): void {
  playerOf = window.playerOf;
  for (const key of keys) known.set(key, storage.get(key));
  const look = () => {
    if (keys.some(isChangedElsewhere)) return beginAnew();
    for (const key of keys) {
      const text = storage.get(key);
      if (text === known.get(key)) continue;
      known.set(key, text);
      if (text) window.onRenewal(key, text);
    }
  };
  // A page that the browser has put aside hears of nothing until it is back.
  for (const event of ['storage', 'pageshow']) globalThis.addEventListener?.(event, look);
}

/** Changes a text, unless another window was faster. */
export function changeAlone(key: string, change: () => void): void {
  if (isChangedElsewhere(key)) {
    beginAnew();
    throw new Error('Another window has changed it');
  }
  change();
  if (known.has(key)) known.set(key, storage.get(key));
}
