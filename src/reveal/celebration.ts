import { cardFace } from '@/cards/cardFace';
import type { ScanAnswer } from '@/contract/scan';
import type { TextKey } from '@/i18n/textKeys';

export type Celebration = {
  moment: 'none' | 'part' | 'repeat' | 'first' | 'assembled' | 'new';
  tier: 'quiet' | 'small' | 'medium' | 'large';
  /** For a repeat: how often the player has found this creature. */
  meetCount: number | null;
  /** Parts found and needed of an unfinished creature. */
  part: { done: number; total: number } | null;
  /** Set for a real find. `distanceM` is null if the distance is unknown. */
  stamp: { distanceM: number | null } | null;
  headlineKey: TextKey | null;
  sparks: 'medium' | 'large' | 'first' | null;
  flash: boolean;
};

const FIRST_CARD_BADGE = 'firstCard';

const quiet: Celebration = {
  moment: 'none',
  tier: 'quiet',
  meetCount: null,
  part: null,
  stamp: null,
  headlineKey: null,
  sparks: null,
  flash: false,
};

/** True for the find that earned the badge for the player's first card. */
export function isFirstFind(answer: ScanAnswer | null): boolean {
  if (answer?.status !== 'card' || answer.card?.isDuplicate) return false;
  return (answer.badgeUp ?? []).some(({ key, grade }) => key === FIRST_CARD_BADGE && grade === 1);
}

function partsOf({ assembly, reading, sample }: ScanAnswer): Celebration['part'] {
  if (assembly) return { done: assembly.partsResolved, total: assembly.partsRequired };
  const found = reading?.candidates?.find(({ ordinal }) => ordinal === sample?.candidateOrdinal);
  return found ? { done: found.samplesCollected, total: found.samplesRequired } : null;
}

export function celebrationOf(answer: ScanAnswer | null): Celebration {
  if (answer?.status === 'sample') {
    const part = partsOf(answer);
    return { ...quiet, moment: 'part', tier: 'small', part: part && part.total > 0 ? part : null };
  }
  if (answer?.status !== 'card' || !answer.card) return quiet;

  const { card } = answer;
  if (card.isDuplicate) {
    return { ...quiet, moment: 'repeat', tier: 'small', meetCount: Math.max(2, card.copies) };
  }
  const face = cardFace(card);
  const stamp =
    face.kind === 'CONFIRMED' ? { distanceM: face.confirmed?.distance?.meters ?? null } : null;
  if (isFirstFind(answer)) {
    return {
      ...quiet,
      moment: 'first',
      tier: 'large',
      stamp,
      headlineKey: 'celebrate.headline.firstFind',
      sparks: 'first',
      flash: true,
    };
  }
  if ((partsOf(answer)?.total ?? 0) > 1) {
    return {
      ...quiet,
      moment: 'assembled',
      tier: 'large',
      stamp,
      headlineKey: 'celebrate.headline.assembled',
      sparks: 'large',
      flash: true,
    };
  }
  return { ...quiet, moment: 'new', tier: 'medium', stamp, sparks: 'medium' };
}
