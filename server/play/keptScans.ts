import type { ScanAnswer } from '../../src/contract/scan.ts';
import { giftOf } from './cards.ts';
import { inviteBlock } from './invites.ts';
import type { RequestContext } from './requestContext.ts';

function named(answer: ScanAnswer, giver: string | null, host: string | null): ScanAnswer {
  const { card, invite } = answer;
  return {
    ...answer,
    ...(card?.gift && { card: { ...card, gift: { ...card.gift, from: giver } } }),
    ...(invite?.gift && { invite: { gift: { ...invite.gift, fromName: host } } }),
  };
}

/**
 * Removes the names of other players before a response is stored. They may delete their account.
 */
export const withoutNames = (answer: ScanAnswer): ScanAnswer => named(answer, null, null);

/** Adds the current names when a stored response is sent again. */
export function withNames(context: RequestContext, answer: ScanAnswer): ScanAnswer {
  const card = context.save.creatures[answer.card?.cardKey ?? ''];
  const giver = card && giftOf(context, card)?.from;
  return named(answer, giver ?? null, inviteBlock(context).invitedBy?.name ?? null);
}
