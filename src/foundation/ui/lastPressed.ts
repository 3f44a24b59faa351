import type { HostInstance } from 'react-native';

type Holder = { readonly current: HostInstance | null };

let latest: Holder | null = null;

/**
 * Called by every button when pressed. When an overlay closes, the focus returns to the button that
 * opened it.
 */
export function notePressed(key: Holder): void {
  latest = key;
}

/** `current` is null once the button is unmounted. */
export const latestPressed = (): Holder | null => latest;
