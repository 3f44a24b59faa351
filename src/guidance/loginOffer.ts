import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { LOGIN_OFFER_SHOWN_KEY } from '@/foundation/storageKeys';

const shownMark = createJsonFileStore(LOGIN_OFFER_SHOWN_KEY);
let shown: boolean | null = null;
let active = false;

/** The offer to sign in is made once on each phone. */
export function loginOfferShown(): boolean {
  shown ??= shownMark.read() === true;
  return shown;
}

export function markLoginOfferShown(): void {
  shown = true;
  try {
    shownMark.write(true);
  } catch {
    // The mark holds for this run.
  }
}

/** While the offer is on screen, it handles what follows a sign-in. */
export const isLoginOfferActive = (): boolean => active;

export function setLoginOfferActive(on: boolean): void {
  active = on;
}
