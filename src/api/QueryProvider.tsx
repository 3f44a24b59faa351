import { onlineManager, QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { network } from '@/platform/network/network';
import { queryClient } from './queryClient';

onlineManager.setEventListener((setOnline) => {
  // Otherwise TanStack Query assumes a connection, and ignores the first one after an offline start.
  setOnline(network.isOnline());
  return network.subscribe(setOnline);
});

/**
 * Provides the cache of server responses. Stale ones are refetched when the app or the network
 * returns.
 */
export function QueryProvider({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}
