import type { StarterKit } from '@/contract/guidance';
import { createPlayerStore } from './createPlayerStore';
import { applyScannerProgress } from './scannerStore';

type StarterKitState = {
  kit: StarterKit | null;
  /** The guest must sign in to scan on. */
  demoEnded: boolean;
  /** The closing screen was shown in this run. */
  screenShown: boolean;
};

const initial: StarterKitState = { kit: null, demoEnded: false, screenShown: false };
export const useStarterKitStore = createPlayerStore(initial);

let readTicket = 0;

/** Moves with every step towards the goals: a read asked for before one is older. */
export const starterKitReadTicket = () => readTicket;

export function applyMeStarterKit(
  kit: StarterKit | null | undefined,
  demoEnded: boolean,
  ticket: number,
): void {
  const isNewest = kit !== undefined && ticket === readTicket;
  useStarterKitStore.setState({ demoEnded, ...(isNewest && { kit }) });
}

/** Goals are never undone, so fewer of them come from an older answer. */
function isOlder(kit: StarterKit, held: StarterKit | null): boolean {
  if (!held) return false;
  return kit.done < held.done || (held.status === 'closed' && kit.status === 'open');
}

/** The ticket guards the worn look, since the kit's reward brings a scanner record of its own. */
export function applyStarterKitProgress(
  kit: StarterKit | null | undefined,
  lookTicket?: number,
): void {
  if (!kit) return;
  readTicket += 1;
  if (!isOlder(kit, useStarterKitStore.getState().kit)) useStarterKitStore.setState({ kit });
  applyScannerProgress(kit.scanner, { source: 'starterKit', lookTicket });
}

export const markStarterKitScreenShown = () => useStarterKitStore.setState({ screenShown: true });
