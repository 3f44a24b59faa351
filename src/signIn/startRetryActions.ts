import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { isGuestShutOut } from './guestSessionActions';
import { retryStart } from './sessionStartActions';

/** Pauses between attempts. The last one repeats. */
const pausesMs = [2000, 4000, 8000, 15_000, 30_000, 60_000];
/** Reading the device's storage is cheap, and usually works again soon. */
const storePausesMs = [500, 1000, ...pausesMs];

/**
 * The server may reject the guest's keys by mistake. New keys would lose the album, so only the
 * player's own retry replaces them.
 */
const retryWithSameKeys = () => void retryStart({ replaceKeysOnMismatch: false });

/**
 * Retries while the network or the device's storage prevents the start of a session: with growing
 * pauses, and at once when the network or the player returns. No timer runs otherwise. Returns a
 * function that stops this.
 */
export function keepTryingToStart(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let tries = 0;
  const rest = () => clearTimeout(timer);
  const plan = () => {
    rest();
    if (!isGuestShutOut()) {
      tries = 0;
      return;
    }
    const { guestStart, startFailure } = useSession.getState();
    if (guestStart === 'pending') return;
    const pauses = startFailure === 'reading' ? storePausesMs : pausesMs;
    timer = setTimeout(() => {
      tries += 1;
      retryWithSameKeys();
    }, pauses[tries] ?? pauses.at(-1));
  };
  const beginAnew = () => {
    tries = 0;
    rest();
    retryWithSameKeys();
  };

  plan();
  const ends = [
    rest,
    // Every attempt changes the session when it ends.
    useSession.subscribe(plan),
    appState.subscribe((state) => (state === 'active' ? beginAnew() : rest())),
    network.subscribe((online) => {
      if (online) beginAnew();
    }),
  ];
  return () => {
    for (const end of ends) end();
  };
}
