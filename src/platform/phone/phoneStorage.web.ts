/**
 * What this phone keeps. One browser can hold several phones: `?phone=anna` in the address makes the
 * window the phone named "anna", also after the app has changed the address and the page was reloaded.
 */
const prefix = 'yothkelva';
const nameKey = `${prefix}:phone`;

/** Also stands in where the browser allows no storage at all, and in unit tests. */
function memoryStorage(): Pick<Storage, 'getItem' | 'setItem' | 'removeItem'> {
  const values = new Map<string, string>();
  return {
    getItem: (key) => values.get(key) ?? null,
    setItem: (key, value) => void values.set(key, value),
    removeItem: (key) => void values.delete(key),
  };
}

function browserStorage(kind: 'localStorage' | 'sessionStorage') {
  try {
    return globalThis[kind] ?? memoryStorage();
  } catch {
    return memoryStorage();
  }
}

const local = browserStorage('localStorage');

function readPhoneName(): string {
  const session = browserStorage('sessionStorage');
  const asked = new URLSearchParams(globalThis.location?.search ?? '').get('phone');
  if (asked === null) return session.getItem(nameKey) ?? '';
  session.setItem(nameKey, asked);
  return asked;
}

/** Empty for a window that was given no name. */
export const phoneName = readPhoneName();

let isOver = false;

/** This window is about to begin anew: nothing that it still remembers is stored any more. */
export const stopStoring = (): void => {
  isOver = true;
};

export type PhoneStorage = {
  get(key: string): string | null;
  set(key: string, value: string): void;
  delete(key: string): void;
};

export function phoneStorage(area: 'secure' | 'file' | 'package' | 'phone'): PhoneStorage {
  const keyOf = (key: string) => `${prefix}:${encodeURIComponent(phoneName)}:${area}:${key}`;
  return {
    get: (key) => local.getItem(keyOf(key)),
    set: (key, value) => {
      if (!isOver) local.setItem(keyOf(key), value);
    },
    delete: (key) => {
      if (!isOver) local.removeItem(keyOf(key));
    },
  };
}
