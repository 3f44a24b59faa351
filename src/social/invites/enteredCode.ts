import type { TextKey } from '@/i18n/textKeys';
import { giftCodeFromUrl, inviteCodeFromUrl } from '../codeKinds';
import type { GiftErrorKind } from '../gifts/giftErrors';

const errors = {
  notFound: 'invite.enter.error.notFound',
  own: 'invite.enter.error.own',
  tooLate: 'invite.enter.error.notNew',
  already: 'invite.enter.error.already',
  deviceUsed: 'invite.redeem.deviceUsed',
  network: 'invite.enter.error.network',
  giftTaken: 'gifts.enter.error.taken',
  giftGone: 'gifts.enter.error.gone',
  giftOwn: 'gifts.enter.error.own',
  giftSameDevice: 'gifts.enter.error.sameDevice',
  giftSoon: 'gifts.error.soon.title',
} as const satisfies Record<string, TextKey>;

/** Errors of an entered code. Rejections of an invite use the same names. */
export type CodeError = keyof typeof errors;
export const errorKey = (error: CodeError): TextKey => errors[error];

const giftErrors: Record<GiftErrorKind, CodeError> = {
  taken: 'giftTaken',
  gone: 'giftGone',
  own: 'giftOwn',
  sameDevice: 'giftSameDevice',
  soon: 'giftSoon',
  notFound: 'notFound',
  offline: 'network',
};
export const giftFieldError = (reason: GiftErrorKind): CodeError => giftErrors[reason];

const mostLetters = 8;

/** The last word, if it is written as the app writes codes: "Friend code: K7M-4PX". */
const codeAtEnd = /(?:^|\s)(\w{3}-\w{3}|\w{4}-\w{4})\s*$/;

/** The code in a pasted message, which may also contain a link. */
function codeIn(message: string): string | null | undefined {
  const words = message.split(/\s/);
  const linked = words.map((word) => giftCodeFromUrl(word) ?? inviteCodeFromUrl(word));
  return linked.find(Boolean) ?? codeAtEnd.exec(message)?.[1];
}

/** Formats typed or pasted text as a code: capitals, in two halves. */
export function cleanInput(text: string): string {
  const letters = (codeIn(text) ?? text)
    .toUpperCase()
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, mostLetters);
  if (letters.length <= 3) return letters;
  const half = letters.length > 6 ? 4 : 3;
  return `${letters.slice(0, half)}-${letters.slice(half)}`;
}
