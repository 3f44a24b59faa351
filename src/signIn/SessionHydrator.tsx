import { useEffect } from 'react';
import { keepTryingGuest } from './guestRetryActions';

/** A start without network leaves a new player at the sign-in screen. This goes on by itself. Draws nothing. */
export function SessionHydrator() {
  useEffect(keepTryingGuest, []);
  return null;
}
