import { QueryClient } from '@tanstack/react-query';
import { useSession } from '@/session/sessionStore';

const freshMs = 15_000;

/** The app's one cache of server answers. It holds those of the present player only. */
export const queryClient = new QueryClient({ defaultOptions: { queries: { staleTime: freshMs } } });

useSession.subscribe((now, before) => {
  if (now.identity === before.identity) return;
  // A change that waits for the network would otherwise be sent in the next player's name.
  queryClient.getMutationCache().clear();
  queryClient.removeQueries({ type: 'inactive' });
  for (const query of queryClient.getQueryCache().getAll()) query.reset();
  // Screens that stay up show the new player.
  if (now.accessToken) void queryClient.refetchQueries({ type: 'active' });
});
