import { focusManager, onlineManager, QueryClientProvider } from '@tanstack/react-query';
import type { ReactNode } from 'react';
import { appState } from '@/platform/appState/appState';
import { network } from '@/platform/network/network';
import { queryClient } from './queryClient';

// By itself the cache follows a browser's window, which a phone does not have.
focusManager.setEventListener((setFocused) =>
  appState.subscribe((state) => setFocused(state === 'active')),
);
onlineManager.setEventListener((setOnline) => network.subscribe(setOnline));

/** Screens read the server's answers from here; old ones are read again when app or network come back. */
export function QueryProvider({ children }: { children: ReactNode }) {
  return <QueryClientProvider client={queryClient}>{children}</QueryClientProvider>;
}
