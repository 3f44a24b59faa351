import { sceneTint } from '@/foundation/sceneTint';

/** All known eras, oldest first. */
export const ERA_ORDER = [
  'HADEAN',
  'ARCHEAN',
  'PALEOPROTEROZOIC',
  'MESOPROTEROZOIC',
  'NEOPROTEROZOIC',
  'CAMBRIAN',
  'ORDOVICIAN',
  'SILURIAN',
  'DEVONIAN',
  'CARBONIFEROUS',
  'PERMIAN',
  'TRIASSIC',
  'JURASSIC',
  'CRETACEOUS',
  'PALEOGENE',
  'NEOGENE',
  'QUATERNARY',
] as const;
export type EraKey = (typeof ERA_ORDER)[number] | 'UNKNOWN';
type EraName = Lowercase<EraKey>;

export type EraToken = {
  /** Short code on posters, chips and age scales. */
  code: string;
  /** The code without subscript digits. */
  mapCode: string;
  i18nKey: `era.${EraName}`;
  ink: string;
  /** The ink as a pale tint. */
  wash: string;
  /** Older and younger bound, in millions of years. */
  startMa: number;
  endMa: number;
};

const washAlpha = 0.14;

function era(
  name: EraName,
  code: string,
  ink: string,
  startMa: number,
  endMa: number,
  { mapCode = code, alpha = washAlpha } = {},
): EraToken {
  return {
    code,
    mapCode,
    i18nKey: `era.${name}`,
    ink,
    wash: sceneTint(ink, alpha),
    startMa,
    endMa,
  };
}

/**
 * Bounds and colours follow the International Chronostratigraphic Chart. The Cambrian code is a
 * Cyrillic letter.
 */
export const eras: Readonly<Record<EraKey, EraToken>> = {
  QUATERNARY: era('quaternary', 'Q', '#edec8a', 2.58, 0),
  NEOGENE: era('neogene', 'N', '#ffe619', 23.03, 2.58),
  PALEOGENE: era('paleogene', 'Pg', '#fd9a52', 66, 23.03),
  CRETACEOUS: era('cretaceous', 'K', '#7fc64e', 145, 66),
  JURASSIC: era('jurassic', 'J', '#34b2c9', 201.4, 145),
  TRIASSIC: era('triassic', 'T', '#b06bc4', 251.9, 201.4),
  PERMIAN: era('permian', 'P', '#f04028', 298.9, 251.9),
  CARBONIFEROUS: era('carboniferous', 'C', '#67a599', 358.9, 298.9),
  DEVONIAN: era('devonian', 'D', '#cb8c37', 419.2, 358.9),
  SILURIAN: era('silurian', 'S', '#b3e1b6', 443.8, 419.2),
  ORDOVICIAN: era('ordovician', 'O', '#009270', 486.85, 443.8),
  CAMBRIAN: era('cambrian', '\u0404', '#7fa056', 538.8, 486.85),
  NEOPROTEROZOIC: era('neoproterozoic', 'PR₃', '#feb342', 1000, 538.8, { mapCode: 'PR3' }),
  MESOPROTEROZOIC: era('mesoproterozoic', 'PR₂', '#fdb462', 1600, 1000, { mapCode: 'PR2' }),
  PALEOPROTEROZOIC: era('paleoproterozoic', 'PR₁', '#f74370', 2500, 1600, { mapCode: 'PR1' }),
  ARCHEAN: era('archean', 'AR', '#f0047f', 4031, 2500),
  HADEAN: era('hadean', 'HD', '#ca56a7', 4567, 4031),
  UNKNOWN: era('unknown', '—', '#7c89a8', 0, 0, { alpha: 0.12 }),
};

/** Finds an era by its key, in any letter case. Returns the unknown era for anything else. */
export function eraToken(key: string | null | undefined): EraToken {
  return eras[eraKeyOf(key)];
}

export function eraKeyOf(key: string | null | undefined): EraKey {
  const upper = (key ?? '').toUpperCase();
  return Object.hasOwn(eras, upper) ? (upper as EraKey) : 'UNKNOWN';
}

export type AgeSegment = { key: EraKey; token: EraToken; spanMa: number };

/** The eras that an age range overlaps, oldest first. */
export function ageSegments(oneMa: number, otherMa: number): AgeSegment[] {
  const young = Math.min(oneMa, otherMa);
  const old = Math.max(oneMa, otherMa);
  if (!Number.isFinite(young) || !Number.isFinite(old) || old <= 0) return [];
  return ERA_ORDER.map((key) => {
    const token = eras[key];
    const spanMa = Math.min(old, token.startMa) - Math.max(young, token.endMa);
    return { key, token, spanMa };
  }).filter(({ spanMa }) => spanMa > 0);
}

/** The longest segment, or the first if several are equal. */
export function leadSegment(segments: readonly AgeSegment[]): AgeSegment | null {
  return segments.reduce<AgeSegment | null>(
    (lead, segment) => (lead && lead.spanMa >= segment.spanMa ? lead : segment),
    null,
  );
}
