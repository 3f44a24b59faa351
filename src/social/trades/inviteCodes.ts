import { codeRules } from '../codeRules';

/** Codes with which one player invites another. */
export const {
  normalize: normalizeInviteCode,
  format: formatInviteCode,
  fromUrl: inviteCodeFromUrl,
  fromReferrer: inviteCodeFromReferrer,
} = codeRules({ length: 6, segment: 'i', parameter: 'invite' });
