import { focusManager, QueryClient } from '@tanstack/react-query';
import { appState } from '@/platform/appState/appState';
import { dateLeadMs } from '@/platform/clock/clock';
import { useSession } from '@/session/sessionStore';
import { isRefused } from './apiErrors';

const freshMs = 15_000;

/**
 * Once more at most, since every read is already sent twice: a player on a dead network must soon see
 * that it failed. What the server refuses stays refused, and would open the login wall again.
 */
const retry = (failures: number, error: Error) => failures < 1 && !isRefused(error);

/** Sent even when the phone thinks that it is offline: a failure can be shown, a silent wait cannot. */
const networkMode = 'always';

/** The app's one cache of server answers. It holds those of the present player only. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: { staleTime: freshMs, retry, networkMode, refetchOnReconnect: true },
    mutations: { networkMode },
  },
});

let lastLead = dateLeadMs();

/** The cache knows the age of answers by the date: where that was set back, old ones would stay fresh. */
function distrustDate(): void {
  const lead = dateLeadMs();
  if (lead < lastLead - freshMs) void queryClient.invalidateQueries();
  lastLead = lead;
}

// By itself the cache notices a player's return in browsers only.
focusManager.setEventListener((setFocused) =>
  appState.subscribe((state) => {
    if (state === 'active') distrustDate();
    setFocused(state === 'active');
  }),
);

useSession.subscribe((now, before) => {
  if (now.identity === before.identity) return;
  // A change that waits for the network would otherwise be sent in the next player's name.
  queryClient.getMutationCache().clear();
  queryClient.removeQueries({ type: 'inactive' });
  for (const query of queryClient.getQueryCache().getAll()) query.reset();
  // Screens that stay up show the new player.
  if (now.accessToken) void queryClient.refetchQueries({ type: 'active' });
});
