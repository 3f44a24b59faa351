import type { SoftAskOffer } from '../../src/contract/guidance.ts';
import type { Turn } from './turn.ts';

const scansBeforeNotifications = 3;
const scansBeforeSignIn = 12;

/** What the player may be asked for now: each thing once, and never in the first minutes. */
export function offerAsk({ save, player, game }: Turn): SoftAskOffer | null {
  const scans = save.tallies.scans ?? 0;
  const permission = game.notificationPermission.get(player.id);
  const canAsk = permission === 'prompt' || permission === 'prompted';
  if (canAsk && scans >= scansBeforeNotifications && !save.asksAnswered.includes('notifications')) {
    return { kind: 'notifications' };
  }
  if (player.guest && scans >= scansBeforeSignIn && !save.asksAnswered.includes('signin')) {
    return { kind: 'signin', trigger: 'collection' };
  }
  return null;
}
