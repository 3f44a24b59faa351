import { onlineManager, QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { network } from '@/platform/network/network';
import { queryClient } from './queryClient';

onlineManager.setEventListener((setOnline) => network.subscribe(setOnline));

/** Screens read the server's answers from here; old ones are read again when app or network come back. */
export function QueryProvider({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}
