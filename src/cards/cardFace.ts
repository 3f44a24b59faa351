import type {
  Assembly,
  Card,
  CardKind,
  ConfirmedFind,
  RarityDetail,
  Reconstruction,
  Silhouette,
  SourceAttribution,
  Taxon,
  Tier,
} from '@/contract/card';
import { type AgeRange, cardOwnAge } from './cardAge';

export type CardDetailState = { ready: true } | { ready: false; readyAt: string | null };

/** Common view of a creature's card or assembly, for both kinds and any detail state. */
export type CardFace = {
  kind: CardKind;
  taxon: Taxon;
  rarity: Tier;
  globalOccurrences: number;
  rarityDetail: RarityDetail;
  silhouette: Silhouette | null;
  attribution: SourceAttribution;
  /** From the card's own evidence. Shown as soon as the server sends it. */
  age: AgeRange | null;
  detail: CardDetailState;
  /**
   * These three are null until the detail is ready, so that taxonomy and find do not show early.
   */
  taxonDetail: Taxon | null;
  confirmed: ConfirmedFind | null;
  reconstructed: Reconstruction | null;
};

export type CreatureRecord = Pick<
  Card | Assembly,
  'kind' | 'detail' | 'detailReadyAt' | 'confirmed' | 'reconstructed' | 'name' | 'rarity'
>;

export function cardDetailOf(
  card: Pick<CreatureRecord, 'detail' | 'detailReadyAt'>,
): CardDetailState {
  return card.detail === 'IN_PROGRESS'
    ? { ready: false, readyAt: card.detailReadyAt || null }
    : { ready: true };
}

export function cardFace(card: CreatureRecord): CardFace {
  const kind = card.kind === 'CONFIRMED' ? 'CONFIRMED' : 'INFERRED';
  const block = (kind === 'CONFIRMED' ? card.confirmed : card.reconstructed) ?? bareBlock(card);
  const detail = cardDetailOf(card);
  return {
    kind,
    taxon: block.taxon,
    rarity: block.rarity.tier,
    globalOccurrences: block.rarity.globalOccurrences,
    rarityDetail: block.rarity,
    silhouette: block.silhouette ?? null,
    attribution: block.attribution,
    age: cardOwnAge(
      kind === 'CONFIRMED' ? { confirmed: card.confirmed } : { reconstructed: card.reconstructed },
    ),
    detail,
    taxonDetail: detail.ready ? block.taxon : null,
    confirmed: (detail.ready && kind === 'CONFIRMED' && card.confirmed) || null,
    reconstructed: (detail.ready && kind === 'INFERRED' && card.reconstructed) || null,
  };
}

/**
 * Fallback for a record without the data block of its kind, so that screens can still show the
 * card.
 */
function bareBlock(card: CreatureRecord) {
  return {
    taxon: { name: card.name ?? '', vernacularName: null },
    rarity: { tier: card.rarity, globalOccurrences: 0 },
    silhouette: null,
    attribution: { source: '', sourceShort: '' },
  };
}
