import { albumEraKey, albumInk, albumName, albumNameOf } from '@/cards/albumNames';
import { formatCount } from '@/cards/numberTexts';
import type { AlbumNext } from '@/contract/album';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { colors } from '@/tokens/palette';
import type { AlbumScreenVolume } from '../album/albumModel';

type ClosedAlbumName = { intervalKey: string; envFilter: string };
type Next = AlbumNext | null | undefined;

/** Label of the main button, and a shorter version for narrow screens. */
export type GoOnLabel = { full: string; short: string | null };

export function goOnLabel(
  t: Translate,
  next: Next,
  closed: ClosedAlbumName,
  language: string,
): GoOnLabel {
  switch (next?.kind) {
    case 'nextVolume': {
      const album = albumName(t, closed.intervalKey, closed.envFilter);
      const n = next.volume;
      return {
        full: t('albumClosed.next.volume', { album, n }),
        short: t('albumClosed.next.volumeShort', { n }),
      };
    }
    case 'nextAlbum':
      return {
        full: t('albumClosed.next.album', { album: nextAlbumName(t, next) }),
        short: t('albumClosed.next.albumShort'),
      };
    case 'otherLayer':
      if (next.distanceM < 0) break;
      return {
        full: t('albumClosed.next.otherLayer', {
          distance: distanceText(t, next.distanceM, language),
        }),
        short: null,
      };
  }
  return { full: t('albumClosed.next.map'), short: null };
}

const nextAlbumName = (t: Translate, next: Extract<AlbumNext, { kind: 'nextAlbum' }>) =>
  albumNameOf(t, { ...next, ...next.name });

type KeyRoom = GoOnLabel & {
  /** Width of the full label. Null until it is measured. */
  measured: number | null;
  budget: number;
  minScale: number;
};

/** The full label, unless it would have to shrink below `minScale`. */
export function albumClosedKeyLabel({ full, short, measured, budget, minScale }: KeyRoom): string {
  const isKnown = measured !== null && measured > 0 && budget > 0;
  return short !== null && isKnown && measured * minScale > budget ? short : full;
}

/** The line that shows the player's progress in the next album or volume. */
export type NextUpLine = {
  /** `lead` can be truncated, `count` cannot. */
  lead: string;
  count: string | null;
  tail: string | null;
  strip: { x: number; y: number; ink: string } | null;
};

export function nextUpLine(
  t: Translate,
  next: Next,
  volumes: readonly AlbumScreenVolume[] | null,
  closed: ClosedAlbumName,
  language: string,
): NextUpLine | null {
  switch (next?.kind) {
    case 'nextVolume': {
      const volume = volumes?.find(({ volume: n }) => n === next.volume);
      const fill = volume && fillOf(volume);
      if (!fill) return null;
      const lead = t('albumClosed.nextUp.volume', { n: next.volume, ...fill });
      return { lead, count: null, tail: null, strip: stripOf(fill, closed.intervalKey) };
    }
    case 'nextAlbum': {
      const fill = next.name && fillOf(next);
      if (!fill) return null;
      const text = t('albumClosed.nextUp.album', { album: NEXT_UP_NAME_MARK, ...fill });
      return {
        ...nextUpAlbumParts(text, nextAlbumName(t, next)),
        tail: null,
        strip: stripOf(fill, next.intervalKey),
      };
    }
    case 'otherLayer': {
      if (next.distanceM < 0) return null;
      const km = formatCount(nextUpKm(next.distanceM), language);
      return layerDone(t, t('albumClosed.nextUp.otherLayer', { km }));
    }
    case 'none':
      return layerDone(t, t('albumClosed.nextUp.elsewhere'));
    default:
      return null;
  }
}

const layerDone = (t: Translate, tail: string): NextUpLine => ({
  lead: t('albumClosed.nextUp.layerDone'),
  count: null,
  tail,
  strip: null,
});

type Fill = { have: number; size: number };

function fillOf({ x, y }: { x: number; y: number }): Fill | null {
  if (!Number.isInteger(y) || y < 1) return null;
  return { have: Math.min(y, Math.max(0, Math.floor(x))), size: y };
}

const stripOf = ({ have, size }: Fill, intervalKey: string) => ({
  x: have,
  y: size,
  ink: albumEraKey(intervalKey) === 'UNKNOWN' ? colors.text : albumInk(intervalKey),
});

export const nextUpKm = (meters: number): number => Math.max(1, Math.round(meters / 1000));

/** Invisible placeholder for the album's name. The translated text is split at this character. */
const NEXT_UP_NAME_MARK = '\u2063';

export function nextUpAlbumParts(
  text: string,
  name: string,
): { lead: string; count: string | null } {
  const at = text.indexOf(NEXT_UP_NAME_MARK);
  if (at < 0) return { lead: text, count: null };
  return {
    lead: text.slice(0, at) + name,
    // A normal space at the start of a text would be trimmed.
    count: text.slice(at + NEXT_UP_NAME_MARK.length).replace(/^ /, '\u00a0') || null,
  };
}
