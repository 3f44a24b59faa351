import { focusManager, type Query, QueryClient } from '@tanstack/react-query';
import { asObject } from '@/contract/asObject';
import { appState } from '@/platform/appState/appState';
import { dateLeadMs } from '@/platform/clock/clock';
import { useSession } from '@/session/sessionStore';
import { isClientError, isServerAway, mayReadLater } from './apiErrors';
import { onServerReturn } from './serverReturn';

const freshMs = 15_000;

/**
 * Only one retry, since `apiRequest` already sends every read twice: on a dead network the player
 * must soon see an error. Never retry after a 4xx, which could open the login wall again.
 */
const retry = (failures: number, error: Error) => failures < 1 && !isClientError(error);

/**
 * Send requests even if the device reports that it is offline. A failed request shows an error, a
 * paused one shows nothing.
 */
const networkMode = 'always';

/** The app's only cache of server responses. Contains data of the current player only. */
export const queryClient = new QueryClient({
  defaultOptions: {
    queries: { staleTime: freshMs, retry, networkMode, refetchOnReconnect: true },
    mutations: { networkMode },
  },
});

/**
 * True if the request may succeed once the server responds. While it was away, a proxy may have
 * responded with 404 instead, which makes features look disabled.
 */
const maySucceed = ({ state: { data, error } }: Query) =>
  error
    ? mayReadLater(error) || isServerAway(error)
    : data === null || asObject(data).available === false;

/** Refetches the failed queries of mounted components. */
export function refetchFailedQueries(): void {
  void queryClient.invalidateQueries({ predicate: maySucceed, refetchType: 'none' });
  const predicate = (query: Query) =>
    maySucceed(query) && query.observers.some((observer) => observer.shouldFetchOnReconnect());
  void queryClient.refetchQueries({ type: 'active', predicate }, { cancelRefetch: false });
}
onServerReturn(refetchFailedQueries);

let lastLead = dateLeadMs();

/**
 * Invalidates the cache when the device clock was set back. TanStack Query measures `staleTime`
 * with `Date.now()`: old data would look fresh.
 */
function distrustDate(): void {
  const lead = dateLeadMs();
  if (lead < lastLead - freshMs) void queryClient.invalidateQueries();
  lastLead = lead;
}

// TanStack Query detects only in browsers that the app returns to the foreground.
focusManager.setEventListener((setFocused) =>
  appState.subscribe((state) => {
    if (state === 'active') distrustDate();
    setFocused(state === 'active');
  }),
);

useSession.subscribe((now, before) => {
  if (now.identity === before.identity) return;
  // Otherwise a paused mutation would be sent with the next player's token.
  queryClient.getMutationCache().clear();
  queryClient.removeQueries({ type: 'inactive' });
  for (const query of queryClient.getQueryCache().getAll()) {
    query.reset();
    // This restores `initialData`, which may come from the previous player.
    query.setState({ data: undefined, dataUpdatedAt: 0, status: 'pending' });
  }
  // Mounted screens refetch for the new player.
  if (now.accessToken) void queryClient.refetchQueries({ type: 'active' });
});
