import type { ScanAnswer } from '../../src/contract/scan.ts';
import { inviteBlock } from './invites.ts';
import type { RequestContext } from './requestContext.ts';

const withHost = (answer: ScanAnswer, fromName: string | null): ScanAnswer =>
  answer.invite?.gift
    ? { ...answer, invite: { gift: { ...answer.invite.gift, fromName } } }
    : answer;

/** Removes the name of the host, who may delete the account, before a response is stored. */
export const withoutNames = (answer: ScanAnswer): ScanAnswer => withHost(answer, null);

/** Adds the host's current name when a stored response is sent again. */
export const withNames = (context: RequestContext, answer: ScanAnswer): ScanAnswer =>
  withHost(answer, inviteBlock(context).invitedBy?.name ?? null);
