import { create } from 'zustand';
import { createReadTicket } from '@/api/stores/createReadTicket';
import type { SoftAskOffer } from '@/contract/guidance';
import { onPlayerChange } from '@/session/sessionStore';
import { askOf, type SoftAsk, type SoftAskState, withOffer } from './softAsk';

const none: SoftAskState = { queued: null, current: null };

export const useSoftAskStore = create<SoftAskState>()(() => none);

const readTicket = createReadTicket();
/** Changes whenever an ask ends. */
export const softAskTicket = readTicket.get;

export function offerSoftAsk(offer: SoftAskOffer | null | undefined, ticket: number): void {
  if (!offer || !readTicket.isCurrent(ticket)) return;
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
  readTicket.renew();
  useSoftAskStore.setState({ current: null });
  return current;
}

export function dropSignInSoftAsks(): void {
  const { queued, current } = useSoftAskStore.getState();
  const isSignIn = (ask: SoftAsk | null) => ask?.kind === 'signin';
  if (!isSignIn(queued) && !isSignIn(current)) return;
  if (isSignIn(current)) readTicket.renew();
  useSoftAskStore.setState({
    queued: isSignIn(queued) ? null : queued,
    current: isSignIn(current) ? null : current,
  });
}

export function clearSoftAsks(): void {
  readTicket.renew();
  useSoftAskStore.setState(none);
}

onPlayerChange(clearSoftAsks);
