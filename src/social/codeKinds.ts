import {
  type Field,
  flag,
  type Infer,
  nonEmptyText,
  number,
  object,
  oneOf,
} from '@/contract/schema';

/** Separators that people and keyboards insert into a code. */
const separators = /[\s\-\u2010-\u2014_.\u00b7]/g;

/** The code in capitals and without separators; null if the text is not a code. */
export function normalizeCode(text: unknown, length: number): string | null {
  if (typeof text !== 'string') return null;
  const code = text.replace(separators, '');
  return code.length === length && /^[a-z0-9]+$/i.test(code) ? code.toUpperCase() : null;
}

/** Format of one kind of code, in links and in the install referrer. */
type CodeKind = {
  length: number;
  /** The path segment that precedes the code in a link. */
  segment: string;
  /** The install referrer's parameter that contains the code, or a link with it. */
  parameter: string;
};

/** Returns text with a broken escape unchanged. */
export function safeDecode(text: string): string {
  try {
    return decodeURIComponent(text.replaceAll('+', ' '));
  } catch {
    return text;
  }
}

const scheme = /^[a-z][a-z\d+.-]*:\/\//i;

/** The code in a link, with or without scheme and host. */
function codeFromUrl(text: unknown, { length, segment }: CodeKind): string | null {
  if (typeof text !== 'string') return null;
  const address = text.trim();
  const rest = address.replace(scheme, '');
  // In links with the app's own scheme, the segment takes the place of the host.
  const hasHost = rest !== address && !rest.toLowerCase().startsWith(`${segment}/`);
  const [path = ''] = (hasHost ? rest.replace(/^[^/?#]*/, '') : rest).split(/[?#]/);
  const parts = path.split('/').filter(Boolean);
  const at = parts.findIndex((part) => part.toLowerCase() === segment);
  const code = at < 0 ? undefined : parts[at + 1];
  return code === undefined ? null : normalizeCode(safeDecode(code), length);
}

/** If a name occurs twice, the first one wins. */
export function referrerParams(query: string): Map<string, string> {
  const params = new Map<string, string>();
  for (const part of query.split('&')) {
    const at = part.indexOf('=');
    const name = safeDecode(part.slice(0, Math.max(0, at)))
      .trim()
      .toLowerCase();
    if (at > 0 && !params.has(name)) params.set(name, safeDecode(part.slice(at + 1)).trim());
  }
  return params;
}

/** "=", URL-encoded once or twice. */
const encodedEquals = /%(25)?3d/i;

function codeFromReferrer(referrer: unknown, kind: CodeKind): string | null {
  if (typeof referrer !== 'string') return null;
  let text = referrer.trim();
  for (let times = 0; times < 2 && !text.includes('=') && encodedEquals.test(text); times++) {
    text = safeDecode(text);
  }
  const params = referrerParams(text.replace(/^\?/, ''));
  const own = params.get(kind.parameter);
  if (own !== undefined) return normalizeCode(own, kind.length) ?? codeFromUrl(own, kind);
  for (const value of [...params.values(), text]) {
    const code = codeFromUrl(value, kind);
    if (code) return code;
  }
  return null;
}

/** Splits a code into two halves for reading; returns any other text unchanged. */
function formatCode(text: string, { length }: CodeKind): string {
  const code = normalizeCode(text, length);
  return code ? `${code.slice(0, length / 2)}-${code.slice(length / 2)}` : text;
}

const codesOf = (kind: CodeKind) => ({
  normalize: (text: unknown) => normalizeCode(text, kind.length),
  format: (text: string) => formatCode(text, kind),
  fromUrl: (text: unknown) => codeFromUrl(text, kind),
  fromReferrer: (referrer: unknown) => codeFromReferrer(referrer, kind),
});

const GIFT_CODE_LENGTH = 8;
const GIFT_REFERRER_PARAM = 'gift';
export const {
  normalize: normalizeGiftCode,
  format: formatGiftCode,
  fromUrl: giftCodeFromUrl,
  fromReferrer: giftCodeFromReferrer,
} = codesOf({ length: GIFT_CODE_LENGTH, segment: 'g', parameter: GIFT_REFERRER_PARAM });

const INVITE_CODE_LENGTH = 6;
const INVITE_REFERRER_PARAM = 'invite';
export const {
  normalize: normalizeInviteCode,
  format: formatInviteCode,
  fromUrl: inviteCodeFromUrl,
  fromReferrer: inviteCodeFromReferrer,
} = codesOf({ length: INVITE_CODE_LENGTH, segment: 'i', parameter: INVITE_REFERRER_PARAM });

type EnteredCode = { kind: 'gift' | 'invite'; code: string };

/** Recognises typed or pasted text as a link or a code. */
export function classifyEnteredCode(text: unknown): EnteredCode | null {
  const gift = giftCodeFromUrl(text);
  if (gift) return { kind: 'gift', code: gift };
  const invite = inviteCodeFromUrl(text);
  if (invite) return { kind: 'invite', code: invite };
  const typedGift = normalizeGiftCode(text);
  if (typedGift) return { kind: 'gift', code: typedGift };
  const typedInvite = normalizeInviteCode(text);
  return typedInvite ? { kind: 'invite', code: typedInvite } : null;
}

/** A code that has not been used yet. */
export const capturedCode = object({
  code: nonEmptyText.required,
  /** An opened link, the install referrer, or manual entry. */
  source: oneOf('link', 'referrer', 'manual').required,
  /** When it was captured, in milliseconds since 1970. */
  at: number,
  /**
   * Sent to the server for a player and not rejected: no other player on this device may use it.
   */
  asked: flag.optional,
});
export type CapturedCode = Infer<typeof capturedCode>;
export type CodeSource = CapturedCode['source'];

export const textOrNull = (value: unknown): string | null => nonEmptyText.read(value) ?? null;

/** Parses a stored record. Unreadable fields, and all fields of a broken text, count as empty. */
export function parseRecord<Stored>(text: string | null, { read, absent }: Field<Stored>): Stored {
  let stored: unknown;
  try {
    stored = JSON.parse(text ?? '');
  } catch {}
  return read(stored) ?? (absent({}) as Stored);
}
