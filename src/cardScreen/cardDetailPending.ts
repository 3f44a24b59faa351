import type { CardDetailState } from '@/cards/cardFace';
import type { CardKind } from '@/contract/card';
import { readyByLabel } from './momentText';

/** Texts shown while the server still works out a card's details. */
export type CardDetailPending = {
  titleKey: 'card.block.provenance' | 'card.block.basis';
  bodyKey: 'card.detail.pending';
  readyKey: 'card.detail.readyBy' | null;
  readyTime: string | null;
};

export function cardDetailPending(
  kind: CardKind,
  detail: CardDetailState,
  language: string,
): CardDetailPending | null {
  if (detail.ready) return null;
  const readyTime = readyByLabel(detail.readyAt, language);
  return {
    titleKey: kind === 'CONFIRMED' ? 'card.block.provenance' : 'card.block.basis',
    bodyKey: 'card.detail.pending',
    readyKey: readyTime === null ? null : 'card.detail.readyBy',
    readyTime,
  };
}
