import type { AskOutcome, SoftAskOffer } from '../../src/contract/guidance.ts';
import type { PlayerSave } from '../store/playerSave.ts';
import type { RequestContext } from './requestContext.ts';

/** Number of scans before each soft ask. */
const dueAfter = { notifications: 3, signin: 12 };
const signInTrigger = 'collection';

/** The soft ask that the app may show now. Each is shown once, and none in the first minutes. */
export function offerAsk({ save, player, game }: RequestContext): SoftAskOffer | null {
  const scans = save.tallies.scans ?? 0;
  const permission = game.notificationPermission.get(player.id);
  const canAsk = permission === 'prompt' || permission === 'prompted';
  if (canAsk && scans >= dueAfter.notifications && !save.asksAnswered.includes('notifications')) {
    return { kind: 'notifications' };
  }
  if (player.guest && scans >= dueAfter.signin && !save.asksAnswered.includes('signin')) {
    return { kind: 'signin', trigger: signInTrigger };
  }
  return null;
}

/** Closing a login wall does not answer the soft ask to save the album. */
export const answersAsk = (outcome: AskOutcome): boolean =>
  outcome.kind !== 'signin' || outcome.trigger === signInTrigger;

export function makeAskDue(save: PlayerSave, kind: SoftAskOffer['kind']): void {
  save.asksAnswered = save.asksAnswered.filter((answered) => answered !== kind);
  save.tallies.scans = Math.max(save.tallies.scans ?? 0, dueAfter[kind]);
}
