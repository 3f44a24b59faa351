import { phoneStorage, stopStoring } from '../phone/phoneStorage.web';

const storage = phoneStorage('secure');

/** By key, what this window has last known to be there. */
const known = new Map<string, string | null>();

const isChangedElsewhere = (key: string) =>
  known.has(key) && storage.get(key) !== (known.get(key) ?? null);

function beginAnew(): void {
  stopStoring();
  globalThis.location?.reload();
}

/**
 * A browser may show one phone in several windows. Once another one has changed one of these texts, this one
 * writes nothing over it, and begins anew with what is there.
 */
export function keepToOneWindow(keys: readonly string[]): void {
  for (const key of keys) known.set(key, storage.get(key));
  const look = () => {
    if (keys.some(isChangedElsewhere)) beginAnew();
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
