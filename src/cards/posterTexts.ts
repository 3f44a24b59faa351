import type { CardKind, Track } from '@/contract/card';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';
import type { AgeRange } from './cardAge';
import type { EraToken } from './eras';
import type { PosterPreset } from './posterGeometry';

export type PosterContentKind = 'place' | 'rock' | 'assembly' | 'photo' | 'silhouette' | 'monogram';

type PosterKind = CardKind | 'STRATUM';

/** Number of parts found and needed. */
export type PosterAssembly = { done: number; total: number };

/** Monogram of a creature that is still being assembled. */
export const posterHiddenLetter = '?';

export function posterContentKind(card: {
  track: Track;
  /** Only checked for presence. */
  photoUrl?: unknown;
  silhouetteUrl?: unknown;
  imageFailed?: boolean;
  assembly?: PosterAssembly | null;
}): PosterContentKind {
  if (card.track === 'PLACE') return 'place';
  if (card.track === 'STRATUM') return 'rock';
  const { assembly } = card;
  if (assembly && assembly.total > 0 && assembly.done < assembly.total) return 'assembly';
  if (card.imageFailed) return 'monogram';
  if (card.photoUrl) return 'photo';
  return card.silhouetteUrl ? 'silhouette' : 'monogram';
}

export const posterSourceKey = (content: PosterContentKind): TextKey =>
  `card.poster.source.${content}`;

export function posterKindTag(kind: PosterKind): { key: TextKey; filled: boolean } {
  return { key: `card.poster.kind.${kind}`, filled: kind === 'CONFIRMED' };
}

/** Tiles only have space for the era's code. */
export function posterEraTag(era: EraToken, preset: PosterPreset) {
  return preset === 'tile'
    ? { kind: 'code' as const, value: era.code }
    : { kind: 'key' as const, value: era.i18nKey };
}

export function posterMonogramLetter(text: string): string {
  return ([...text.trim()][0] ?? '').toUpperCase();
}

export type PosterLabels = {
  eraTag: string;
  kindTag: string;
  source: string;
  rarity: string;
  extant: string;
  noValue: string;
  a11y: string;
};

export function posterLabels(
  t: Translate,
  poster: {
    era: EraToken;
    preset: PosterPreset;
    kind: PosterKind;
    /** The kind, as announced by a screen reader. */
    kindSpoken: string;
    content: PosterContentKind;
    rarity: string;
    name: string;
    seal?: boolean;
  },
): PosterLabels {
  const { era, rarity, content } = poster;
  const eraTag = posterEraTag(era, poster.preset);
  return {
    eraTag: eraTag.kind === 'code' ? eraTag.value : t(eraTag.value),
    kindTag: t(posterKindTag(poster.kind).key),
    rarity,
    // Getters, because few posters need these texts.
    get source() {
      return t(posterSourceKey(content));
    },
    get extant() {
      return t('card.poster.extant');
    },
    get noValue() {
      return t('card.noValue');
    },
    a11y: posterA11y(t, {
      name: poster.name,
      era: t(era.i18nKey),
      kind: poster.kindSpoken,
      rarity: content === 'assembly' ? null : rarity,
      seal: poster.seal,
    }),
  };
}

export function posterA11y(
  t: Translate,
  poster: { name: string; era: string; kind: string; rarity?: string | null; seal?: boolean },
): string {
  const { name, era, kind, rarity, seal } = poster;
  const label = rarity
    ? t('card.poster.a11y', { name, era, kind, rarity })
    : t('card.poster.a11yNoRarity', { name, era, kind });
  return seal === true ? `${label}. ${t('cardSeal.a11y')}` : label;
}

export function posterAssemblyFoot(t: Translate, done: number, total: number): string {
  return t('card.poster.assembly', { count: total, done, total });
}

const maxSegments = 10;

/** `segments` is null for a continuous bar, used for many parts. */
export function posterAssemblyBar(
  done: number,
  total: number,
): {
  segments: number | null;
  filled: number;
  ratio: number;
} {
  const segments = Math.max(0, Math.floor(total));
  const filled = Math.min(segments, Math.max(0, Math.floor(done)));
  return {
    segments: segments > maxSegments ? null : segments,
    filled,
    ratio: segments > 0 ? filled / segments : 0,
  };
}

/** The middle of the range in whole millions of years, or in thousands for a young card. */
export function posterCompactAge({ olderMa, youngerMa }: AgeRange): {
  unit: 'ma' | 'ka';
  value: number;
} {
  const middle = (olderMa + youngerMa) / 2;
  return Math.round(middle) >= 1
    ? { unit: 'ma', value: Math.round(middle) }
    : { unit: 'ka', value: Math.round(middle * 1000) };
}

export const posterCompactAgeKey = (unit: 'ma' | 'ka') =>
  unit === 'ma' ? 'card.poster.ageWithUnit' : 'card.poster.ageKyr';

/** The first text of the plate's bottom line: parts, genera found at a place, or the age. */
export function posterFootText(
  t: Translate,
  poster: {
    track: Track;
    content: PosterContentKind;
    assembly?: PosterAssembly | null;
    placeGenera?: number | null;
    age?: AgeRange | null;
  },
): string {
  const { track, content, assembly, placeGenera, age } = poster;
  if (content === 'assembly' && assembly) {
    return posterAssemblyFoot(t, assembly.done, assembly.total);
  }
  if (track === 'PLACE') {
    return placeGenera == null
      ? t('card.noValue')
      : t('card.poster.placeGenera', { count: placeGenera });
  }
  if (!age) return t('card.noValue');
  const { unit, value } = posterCompactAge(age);
  return t(posterCompactAgeKey(unit), { age: String(value) });
}
