import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { isGuestShutOut, retryGuestSession } from './guestSessionActions';

/** Between the tries. The last one stands before all that follow. */
const pausesMs = [2000, 4000, 8000, 15_000, 30_000, 60_000];

/**
 * Lets a guest in who is shut out: soon at first, then ever less often, and at once when the network or
 * the player comes back. Nothing runs while nobody waits. Returns the function that ends it.
 */
export function keepTryingGuest(): () => void {
  let timer: ReturnType<typeof setTimeout> | undefined;
  let tries = 0;
  const rest = () => clearTimeout(timer);
  const plan = () => {
    rest();
    if (!isGuestShutOut() || useSession.getState().guestStart === 'pending') return;
    timer = setTimeout(() => {
      tries += 1;
      void retryGuestSession();
    }, pausesMs[tries] ?? pausesMs.at(-1));
  };
  const beginAnew = () => {
    tries = 0;
    rest();
    void retryGuestSession();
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
