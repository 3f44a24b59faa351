import { card, environmentCode } from './card.ts';
import type { AppLang } from './languages.ts';
import { number, type Read, record, text, word } from './reading.ts';

export type ShareRequest =
  | { source: 'scan' | 'card'; cardId: string }
  /** `albumId` is the album's key. */
  | { source: 'album'; albumId: string; volume: number }
  | { source: 'week' };

export type ShareDraftRequest = ShareRequest & { locale: AppLang };

const sharePhrase = record({
  case: text,
  params: record({
    name: text.optional,
    ageMa: number.optional,
    env: environmentCode.optional,
    album: text.optional,
    volume: number.optional,
    done: number.optional,
    total: number.optional,
    count: number.optional,
  }),
});
export type SharePhrase = Read<typeof sharePhrase>;

export const shareDraftAnswer = record(() => ({
  /** A page for this share exists already: nothing is uploaded. */
  existing: record({ link: word.needed }).orNull.optional,
  /** Used when no page can be made. */
  fallbackLink: word.needed,
  /** Sent back with the upload, as `variantKey` is. */
  locale: text,
  variantKey: text,
  playerName: text.orNull,
  phrase: sharePhrase,
  card,
  place: record({ name: word.needed }).orNull,
  /** Such as "2026-10". */
  month: text.orNull,
  /** "trade", or another kind for a gift. */
  ribbon: record({ kind: text, from: text.orNull }).orNull,
  /** The share site's name in the poster's foot. */
  domain: text.orNull,
}));
export type ShareDraftAnswer = Read<typeof shareDraftAnswer>;

/** The image is a JPEG in Base64. */
export type ShareUpload = ShareRequest & { locale: string; variantKey: string; image: string };

export const shareUploadAnswer = record({ link: word.needed });
export type ShareUploadAnswer = Read<typeof shareUploadAnswer>;
