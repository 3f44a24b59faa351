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

/** Codes have Latin letters. A Russian keyboard has twelve that look the same. */
const russian = 'АВЕКМНОРСТУХ';
const latin = 'ABEKMHOPCTYX';

/** The code of the first link in the text. Players may paste a friend's whole message. */
function linkedCode(text: string): string | undefined {
  for (const word of text.split(/\s/)) {
    const code = giftCodeFromUrl(word) ?? inviteCodeFromUrl(word);
    if (code) return code;
  }
}

/** Formats typed or pasted text as a code: capitals, in two halves. */
export function cleanInput(text: string): string {
  const letters = (linkedCode(text) ?? text)
    .toUpperCase()
    .replace(/[А-Я]/g, (letter) => latin[russian.indexOf(letter)] ?? '')
    .replace(/[^A-Z0-9]/g, '')
    .slice(0, mostLetters);
  if (letters.length <= 3) return letters;
  const half = letters.length > 6 ? 4 : 3;
  return `${letters.slice(0, half)}-${letters.slice(half)}`;
}
