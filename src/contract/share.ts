import type { Card, EnvironmentCode } from './card.ts';

export type ShareRequest =
  | { source: 'scan' | 'card'; cardId: string }
  /** `albumId` is the album's key. */
  | { source: 'album'; albumId: string; volume: number }
  | { source: 'week' };

export type ShareDraftRequest = ShareRequest & { locale: 'ru' | 'en' };

export type SharePhrase = {
  case: string;
  params: {
    name?: string;
    ageMa?: number;
    env?: EnvironmentCode;
    album?: string;
    volume?: number;
    done?: number;
    total?: number;
    count?: number;
  };
};

export type ShareDraftAnswer = {
  /** A page for this share exists already: nothing is uploaded. */
  existing?: { link: string } | null;
  /** Used when no page can be made. */
  fallbackLink: string;
  /** Sent back with the upload, as `variantKey` is. */
  locale: string;
  variantKey: string;
  playerName: string | null;
  phrase: SharePhrase;
  card: Card;
  place: { name: string } | null;
  /** Such as "2026-10". */
  month: string | null;
  /** "trade", or another kind for a gift. */
  ribbon: { kind: string; from: string | null } | null;
  /** The share site's name in the poster's foot. */
  domain: string | null;
};

/** The image is a JPEG in Base64. */
export type ShareUpload = ShareRequest & { locale: string; variantKey: string; image: string };

export type ShareUploadAnswer = { link: string };
