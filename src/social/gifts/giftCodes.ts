import { codeRules } from '../codeRules';
import { inviteCodeFromUrl, normalizeInviteCode } from '../trades/inviteCodes';

/** Codes of gifts that are sent as a link. */
export const {
  normalize: normalizeGiftCode,
  format: formatGiftCode,
  fromUrl: giftCodeFromUrl,
  fromReferrer: giftCodeFromReferrer,
} = codeRules({ length: 8, segment: 'g', parameter: 'gift' });

const readers = [
  ['gift', giftCodeFromUrl],
  ['invite', inviteCodeFromUrl],
  ['gift', normalizeGiftCode],
  ['invite', normalizeInviteCode],
] as const;

/** What a player typed or pasted: a link or a code, of either kind. */
export function classifyEnteredCode(
  text: unknown,
): { kind: 'gift' | 'invite'; code: string } | null {
  for (const [kind, read] of readers) {
    const code = read(text);
    if (code) return { kind, code };
  }
  return null;
}
