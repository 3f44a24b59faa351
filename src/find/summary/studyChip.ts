import type { ScanAnswer } from '@/contract/scan';

/** What a repeat find did for the creature's study. */
export type FindStudyChipModel = {
  state: 'full' | 'ready' | 'progress' | 'taken';
  step: number;
  /** Gathered toward the next step, of as many as it needs; null when study is complete. */
  samples: number;
  need: number | null;
  copies: number;
  /** This find added a sample that counts. */
  added: boolean;
};

export function findStudyChipOf({ status, card }: ScanAnswer): FindStudyChipModel | null {
  if (status !== 'card' || !card?.sample) return null;
  const { added, study } = card.sample;
  const { step, samples, need, ready } = study;
  const gathered = ready ? 'ready' : 'progress';
  return {
    state: need === null ? 'full' : added ? gathered : 'taken',
    step,
    samples,
    need,
    copies: card.copies,
    added: added && need !== null,
  };
}
