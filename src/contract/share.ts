import { card, environmentCode } from './card.ts';
import type { AppLang } from './languages.ts';
import { type Infer, nonEmptyText, number, object, text } from './schema.ts';

export type ShareRequest =
  | { source: 'scan' | 'card'; cardId: string }
  /** `albumId` is the album's key. */
  | { source: 'album'; albumId: string; volume: number }
  | { source: 'week' };

export type ShareDraftRequest = ShareRequest & { locale: AppLang };

const sharePhrase = object({
  case: text,
  params: object({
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
export type SharePhrase = Infer<typeof sharePhrase>;

export const shareDraftAnswer = object(() => ({
  /** The page of an earlier, identical share. The app then uploads nothing. */
  existing: object({ link: nonEmptyText.required }).orNull.optional,
  /** The link to share if no page can be created. */
  fallbackLink: nonEmptyText.required,
  /** The app sends it back with the upload, as it does with `variantKey`. */
  locale: text,
  variantKey: text,
  playerName: text.orNull,
  phrase: sharePhrase,
  card,
  place: object({ name: nonEmptyText.required }).orNull,
  /** For example "2026-10". */
  month: text.orNull,
  /** "trade", or another value for a gift. */
  ribbon: object({ kind: text, from: text.orNull }).orNull,
  /** The share site's name, at the bottom of the poster. */
  domain: text.orNull,
}));
export type ShareDraftAnswer = Infer<typeof shareDraftAnswer>;

/** The image is a JPEG in Base64. */
export type ShareUpload = ShareRequest & { locale: string; variantKey: string; image: string };

export const shareUploadAnswer = object({ link: nonEmptyText.required });
export type ShareUploadAnswer = Infer<typeof shareUploadAnswer>;
