import { useEffect } from 'react';
import { keepTryingToStart } from './startRetryActions';

/** A start that the network or the phone's store has stopped goes on by itself. Draws nothing. */
export function SessionHydrator() {
  useEffect(keepTryingToStart, []);
  return null;
}
