import type { ScanAnswer } from '@/contract/scan';

export type FindStudyChipModel = {
  state: 'full' | 'ready' | 'progress' | 'taken';
  step: number;
  /**
   * Samples collected for the next study step, which needs `need`. `need` is null when study is
   * complete.
   */
  samples: number;
  need: number | null;
  copies: number;
  /** True if this find added a sample that counts. */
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
