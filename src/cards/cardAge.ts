import type { ConfirmedFind, Reconstruction } from '@/contract/card';
import { ageSegments, type EraKey, type EraToken, eras, leadSegment } from './eras';

/** In millions of years. The older bound is above 0. */
export type AgeRange = { olderMa: number; youngerMa: number };

type Dated = { confirmed?: ConfirmedFind | null; reconstructed?: Reconstruction | null };
/** The geology that a scan returned. */
export type Geology = { status: string; age?: { topMa: number; bottomMa: number } | null };

export function pickAge(
  one: number | null | undefined,
  other: number | null | undefined,
): AgeRange | null {
  if (typeof one !== 'number' || typeof other !== 'number') return null;
  const olderMa = Math.max(one, other);
  const youngerMa = Math.min(one, other);
  return Number.isFinite(olderMa) && Number.isFinite(youngerMa) && olderMa > 0
    ? { olderMa, youngerMa }
    : null;
}

/** The age from the card's own evidence. A real find is dated by its locality only. */
export function cardOwnAge({ confirmed, reconstructed }: Dated): AgeRange | null {
  if (confirmed) return pickAge(confirmed.locality?.maxMa, confirmed.locality?.minMa);
  const age = reconstructed?.basis?.age;
  return pickAge(age?.bottomMa, age?.topMa);
}

/** The age of the ground where the card was found. */
export function groundAge(geology: Geology | null | undefined): AgeRange | null {
  const ground = geology?.status === 'found' ? geology.age : null;
  return pickAge(ground?.bottomMa, ground?.topMa);
}

export function dominantEraKey(age: AgeRange | null | undefined): EraKey | null {
  return age ? (leadSegment(ageSegments(age.olderMa, age.youngerMa))?.key ?? null) : null;
}

export function dominantEra(age: AgeRange | null | undefined): EraToken {
  return eras[dominantEraKey(age) ?? 'UNKNOWN'];
}
