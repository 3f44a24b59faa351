import type { StarterKit } from '@/contract/guidance';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';
import { applyScannerProgress } from './scannerStore';

type StarterKitState = {
  kit: StarterKit | null;
  /** The guest must sign in to continue scanning. */
  demoEnded: boolean;
  /** The final screen was shown since the app started. */
  screenShown: boolean;
};

const initial: StarterKitState = { kit: null, demoEnded: false, screenShown: false };
export const useStarterKitStore = createPlayerStore(initial);

const readTicket = createReadTicket();

/** Changes with every step towards a goal. */
export const starterKitReadTicket = readTicket.get;

export function applyMeStarterKit(
  kit: StarterKit | null | undefined,
  demoEnded: boolean,
  ticket: number,
): void {
  const isNewest = kit !== undefined && readTicket.isCurrent(ticket);
  useStarterKitStore.setState({ demoEnded, ...(isNewest && { kit }) });
}

/** Completed goals stay completed, so a response with fewer of them is older. */
function isOlder(kit: StarterKit, held: StarterKit | null): boolean {
  if (!held) return false;
  return kit.done < held.done || (held.status === 'closed' && kit.status === 'open');
}

/**
 * The kit's reward contains a scanner record. `lookTicket` prevents it from undoing a newer look.
 */
export function applyStarterKitProgress(
  kit: StarterKit | null | undefined,
  lookTicket?: number,
): void {
  if (!kit) return;
  readTicket.renew();
  if (!isOlder(kit, useStarterKitStore.getState().kit)) useStarterKitStore.setState({ kit });
  applyScannerProgress(kit.scanner, { source: 'starterKit', lookTicket });
}

export const markStarterKitScreenShown = () => useStarterKitStore.setState({ screenShown: true });
