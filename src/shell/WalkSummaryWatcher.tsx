import { useWalkStateWatcher } from '@/walks/walkStateQuery';

/** Keeps the server's view of the player's walk fresh. Draws nothing. */
export function WalkSummaryWatcher() {
  useWalkStateWatcher();
  return null;
}
