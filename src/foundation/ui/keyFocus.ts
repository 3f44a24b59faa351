import type { HostInstance } from 'react-native';

type Holder = { readonly current: HostInstance | null };

let latest: Holder | null = null;

/** Every key tells when it is pressed: what it opens gives the focus back to it. */
export function noteKey(key: Holder): void {
  latest = key;
}

/** Null once the key is no longer drawn. */
export const latestKey = (): Holder | null => latest;
