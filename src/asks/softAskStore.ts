import { create } from 'zustand';
import type { SoftAskOffer } from '@/contract/guidance';
import { onPlayerChange } from '@/session/sessionStore';
import { askOf, type SoftAsk, type SoftAskState, withOffer } from './softAsk';

const none: SoftAskState = { queued: null, current: null };

export const useSoftAskStore = create<SoftAskState>()(() => none);

/**
 * Increases whenever an ask ends. Responses to requests sent before that cannot start a new one.
 */
let ticket = 0;

/**
 * Take a ticket before a request whose response may contain an ask, and pass it on with the
 * response.
 */
export const softAskTicket = (): number => ticket;

export function offerSoftAsk(
  offer: SoftAskOffer | null | undefined,
  ticketAtRequest: number,
): void {
  if (!offer || ticketAtRequest !== ticket) return;
  useSoftAskStore.setState((state) => withOffer(state, askOf(offer)));
}

/** Shows the queued ask, if there is one. */
export function releaseSoftAsk(): boolean {
  const { queued, current } = useSoftAskStore.getState();
  if (!queued || current) return false;
  useSoftAskStore.setState({ queued: null, current: queued });
  return true;
}

export function takeCurrentSoftAsk(): SoftAsk | null {
  const { current } = useSoftAskStore.getState();
  if (!current) return null;
  ticket += 1;
  useSoftAskStore.setState({ current: null });
  return current;
}

export function dropSignInSoftAsks(): void {
  const { queued, current } = useSoftAskStore.getState();
  const isSignIn = (ask: SoftAsk | null) => ask?.kind === 'signin';
  if (!isSignIn(queued) && !isSignIn(current)) return;
  if (isSignIn(current)) ticket += 1;
  useSoftAskStore.setState({
    queued: isSignIn(queued) ? null : queued,
    current: isSignIn(current) ? null : current,
  });
}

export function clearSoftAsks(): void {
  ticket += 1;
  useSoftAskStore.setState(none);
}

onPlayerChange(clearSoftAsks);
