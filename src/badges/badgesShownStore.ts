import { onPlayerChange } from '@/session/sessionStore';
import type { BadgesSnapshot } from './badgesShown';

/** The badges as the player saw them last; undefined before the first look in this run. */
let shown: BadgesSnapshot | undefined;

export const badgesShownSnapshot = () => shown;
export function rememberBadgesShown(snapshot: BadgesSnapshot): void {
  shown = snapshot;
}
export function resetBadgesShown(): void {
  shown = undefined;
}
onPlayerChange(resetBadgesShown);
