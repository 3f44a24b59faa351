import { onPlayerChange } from '@/session/sessionStore';
import type { BadgesSnapshot } from './badgesShown';

/**
 * The badges as the player last saw them. Undefined until they are shown in this session of the
 * app.
 */
let shown: BadgesSnapshot | undefined;

export const badgesShownSnapshot = () => shown;
export function rememberBadgesShown(snapshot: BadgesSnapshot): void {
  shown = snapshot;
}
export function resetBadgesShown(): void {
  shown = undefined;
}
onPlayerChange(resetBadgesShown);
