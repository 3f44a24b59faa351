import { cardFace } from '@/cards/cardFace';
import { type ScanCardFinish, scanCardFinishOf } from '@/cards/cardFinish';
import type { CardKind, Silhouette, Taxon, Tier } from '@/contract/card';
import type { ScanAnswer } from '@/contract/scan';
import type { SweepState } from './sweepState';

export type ScanFind = {
  taxonName: string;
  taxon: Taxon;
  taxonGroup: string | null;
  kind: CardKind;
  silhouette: Silhouette | null;
  rarity: Tier;
  /** Number of samples, or of parts of a rare creature, including this one. */
  samplesCollected: number;
  samplesRequired: number;
  ownedCopies: number;
  outcome: 'new' | 'duplicate' | 'complete';
  finish: ScanCardFinish | null;
};

/** "lost": the response may still arrive. "refused": the error is final. */
type SceneAnswer =
  | { kind: 'pending' }
  | { kind: 'taxon'; silhouette: Silhouette | null; rarity: Tier }
  | { kind: 'none' }
  | { kind: 'lost' }
  | { kind: 'refused'; code: string };

export type SceneOutcome =
  { kind: 'find'; find: ScanFind } | { kind: 'noTaxon' } | { kind: 'queued' } | { kind: 'left' };

type SweepEnd = Pick<SweepState, 'act' | 'take'>;

/**
 * Null for a sample that belongs to no creature in progress, because there is nothing to show yet.
 */
export function scanFindOf(answer: ScanAnswer | null): ScanFind | null {
  if (answer?.status !== 'sample' && answer?.status !== 'card') return null;
  const { sample, reading, assembly } = answer;
  const card = answer.status === 'card' ? answer.card : undefined;
  const candidate =
    sample && reading?.candidates?.find(({ ordinal }) => ordinal === sample.candidateOrdinal);
  const samplesCollected = candidate?.samplesCollected ?? assembly?.partsResolved;
  const samplesRequired = candidate?.samplesRequired ?? assembly?.partsRequired;
  const shown = card ?? (answer.status === 'sample' ? assembly : null);
  if (samplesCollected == null || samplesRequired == null || !shown) return null;

  const { taxon, kind, silhouette, rarity } = cardFace(shown);
  return {
    taxonName: taxon.name,
    taxon,
    taxonGroup: assembly?.group ?? null,
    kind,
    silhouette,
    rarity,
    samplesCollected,
    samplesRequired,
    ownedCopies: card ? card.copies : (assembly?.copies ?? 0),
    outcome: outcomeOf(card),
    finish: card ? scanCardFinishOf(card) : null,
  };
}

/**
 * True if the response reports no creature here. False for unknown codes, which may mean anything.
 */
export const isBarren = (answer: ScanAnswer | null): boolean =>
  answer?.status === 'no_content' || answer?.status === 'site_read';

function outcomeOf(card: ScanAnswer['card']): ScanFind['outcome'] {
  if (!card) return 'new';
  return card.isDuplicate ? 'duplicate' : 'complete';
}

export const scanFailureRead = (code: string): 'lost' | 'refused' =>
  code === 'NETWORK' ? 'lost' : 'refused';

/**
 * Pass `failure: true` if only the fact of a failure is known. A failure takes precedence over a
 * response.
 */
export function readScanAnswer(
  answer: ScanAnswer | null,
  find: ScanFind | null,
  failure: { code: string } | boolean,
): SceneAnswer {
  if (failure === true) return { kind: 'lost' };
  if (failure) {
    const { code } = failure;
    return scanFailureRead(code) === 'lost' ? { kind: 'lost' } : { kind: 'refused', code };
  }
  if (!answer) return { kind: 'pending' };
  const found = answer.status === 'sample' || answer.status === 'card';
  if (!found || !find) return { kind: 'none' };
  return { kind: 'taxon', silhouette: find.silhouette, rarity: find.rarity };
}

/** The find, if the sweep was completed. */
export const sceneReveal = ({ act, take }: SweepEnd, find: ScanFind | null): ScanFind | null =>
  act === 'done' && take?.ending === 'completed' ? find : null;

export function sceneOutcome({ act, take }: SweepEnd, find: ScanFind | null): SceneOutcome | null {
  if (act !== 'done' || !take) return null;
  if (take.ending === 'completed') return find ? { kind: 'find', find } : { kind: 'noTaxon' };
  return { kind: take.ending === 'unresolved' ? 'queued' : 'left' };
}

export function sceneHoldsScreen(state: SweepEnd, find: ScanFind | null): boolean {
  const outcome = sceneOutcome(state, find);
  return outcome !== null && outcome.kind !== 'left';
}
