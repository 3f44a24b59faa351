import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { isGuestShutOut } from './guestSessionActions';
import { retryStart } from './sessionStartActions';

/** Between the tries. The last one stands before all that follow. */
const pausesMs = [2000, 4000, 8000, 15_000, 30_000, 60_000];
/** The phone's own store costs nobody anything to ask, and mostly works again soon. */
const storePausesMs = [500, 1000, ...pausesMs];

/**
 * Lets in whoever is kept out by the phone or the network: soon at first, then ever less often, and at once
 * when the network or the player comes back. Nothing runs while nobody waits. Returns the function that ends it.
 */
export function keepTryingToStart(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let tries = 0;
  const rest = () => clearTimeout(timer);
  const plan = () => {
    rest();
    const { guestStart, startFailure } = useSession.getState();
    if (!isGuestShutOut() || guestStart === 'pending') return;
    const pauses = startFailure === 'reading' ? storePausesMs : pausesMs;
    timer = setTimeout(() => {
      tries += 1;
      void retryStart();
    }, pauses[tries] ?? pauses.at(-1));
  };
  const beginAnew = () => {
    tries = 0;
    rest();
    void retryStart();
  };

  plan();
  const ends = [
    rest,
    // Every try that ends changes the session.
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
