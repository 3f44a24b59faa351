import { cardFace } from '@/cards/cardFace';
import { type ScanCardFinish, scanCardFinishOf } from '@/cards/cardFinish';
import type { Kind, Silhouette, Taxon, Tier } from '@/contract/card';
import type { ScanAnswer } from '@/contract/scan';
import type { SweepState } from './sweepState';

/** What a scan has found, as the scene shows it. */
export type ScanFind = {
  taxonName: string;
  taxon: Taxon;
  taxonGroup: string | null;
  kind: Kind;
  silhouette: Silhouette | null;
  rarity: Tier;
  /** Samples, or parts of a rare creature, this one included. */
  samplesCollected: number;
  samplesRequired: number;
  ownedCopies: number;
  outcome: 'new' | 'duplicate' | 'complete';
  finish: ScanCardFinish | null;
};

/** A lost answer may still come; a refusal is final. */
export type SceneAnswer =
  | { kind: 'pending' }
  | { kind: 'taxon'; silhouette: Silhouette | null; rarity: Tier }
  | { kind: 'none' }
  | { kind: 'lost' }
  | { kind: 'refused'; code: string };

export type SceneOutcome =
  { kind: 'find'; find: ScanFind } | { kind: 'noTaxon' } | { kind: 'queued' } | { kind: 'left' };

type SweepEnd = Pick<SweepState, 'act' | 'take'>;

/** Null for a sample that belongs to no creature under way: there is nothing of it to show yet. */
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

/** The answer says that nothing living is here. One of a status that this version does not know may mean anything. */
export const isBarren = (answer: ScanAnswer | null): boolean =>
  answer?.status === 'no_content' || answer?.status === 'site_read';

function outcomeOf(card: ScanAnswer['card']): ScanFind['outcome'] {
  if (!card) return 'new';
  return card.isDuplicate ? 'duplicate' : 'complete';
}

export const scanFailureRead = (code: string): 'lost' | 'refused' =>
  code === 'NETWORK' ? 'lost' : 'refused';

/** `failure` is true when no more than that is known. It wins over an answer. */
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

/** The find that the ended sweep has brought out. */
export const sceneReveal = ({ act, take }: SweepEnd, find: ScanFind | null): ScanFind | null =>
  act === 'done' && take?.ending === 'completed' ? find : null;

export function sceneOutcome({ act, take }: SweepEnd, find: ScanFind | null): SceneOutcome | null {
  if (act !== 'done' || !take) return null;
  if (take.ending === 'completed') return find ? { kind: 'find', find } : { kind: 'noTaxon' };
  return { kind: take.ending === 'unresolved' ? 'queued' : 'left' };
}

/** Whether the ended scene stays to show what came of it. */
export function sceneHoldsScreen(state: SweepEnd, find: ScanFind | null): boolean {
  const outcome = sceneOutcome(state, find);
  return outcome !== null && outcome.kind !== 'left';
}
