import { useEffect } from 'react';
import { keepTryingToStart } from './startRetryActions';

/**
 * Retries automatically if the network or the device's storage has prevented the start of a
 * session. Renders nothing.
 */
export function SessionHydrator() {
  useEffect(keepTryingToStart, []);
  return null;
}
