/**
 * Storage of one simulated phone. A browser can have several: `?phone=anna` in the URL selects the
 * phone named "anna" for this window, even after later navigation and reloads.
 */
const prefix = 'yothkelva';
const nameKey = `${prefix}:phone`;

/** Used where the browser blocks storage, and in unit tests. */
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

/** Empty if the window has no named phone. */
export const phoneName = readPhoneName();

let isOver = false;

/** Call this before a reload that must not store the window's outdated state. */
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
