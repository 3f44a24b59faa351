import { silhouetteImageUrl } from '@/cards/assetUrls';
import { type AgeRange, dominantEra } from '@/cards/cardAge';
import { type CardFace, cardFace } from '@/cards/cardFace';
import { type CardFinish, cardFinishOf } from '@/cards/cardFinish';
import type { EraToken } from '@/cards/eras';
import { taxonDisplayName, taxonSubtitle } from '@/cards/taxonNames';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { coverageParts } from '@/points/coverageLine';
import { type CardDetailPending, cardDetailPending } from './cardDetailPending';
import { cardStory } from './cardStory';
import { momentRows, provenanceRows, readingsRows } from './creatureRows';
import type { ReadoutTableRow } from './readoutTableRow';
import { isOnlyReceived, type RevealedCardResult } from './revealedCardResult';

/** The reasons why a creature could have lived here. */
export type Basis = { era: EraToken; setting: string | null; conclusion: string };

export type CreatureDetail = {
  face: CardFace;
  finish: CardFinish;
  age: AgeRange | null;
  name: string;
  nameIsLatin: boolean;
  /** Shown under the common name. */
  latinName: string | null;
  /** Taxonomy, and the author who described the species. */
  kin: string[];
  story: string;
  /** The relative that the image actually shows. */
  relative: string | null;
  readings: ReadoutTableRow[];
  // Exactly one of these three is set.
  pending: CardDetailPending | null;
  provenance: ReadoutTableRow[] | null;
  basis: Basis | null;
  moment: ReadoutTableRow[];
  weatherSource: string | null;
  nearLayer: string | null;
};

export function creatureDetail(
  t: Translate,
  result: RevealedCardResult,
  language: string,
): CreatureDetail {
  const { card, environment } = result;
  const face = cardFace(card);
  const { taxon, taxonDetail, silhouette, confirmed, age, detail } = face;
  const names = taxonDisplayName(taxon, language);
  const code = environment?.kind === 'UNKNOWN' ? null : environment?.kind;
  const setting = optionalLabel(t, code && `environment.${code}`);
  const extant = taxonDetail?.extant === true;
  const moment = momentRows(t, result, language);
  const knowsWeather = moment.some(({ key, value }) => key === 'weather' && value);
  return {
    face,
    finish: cardFinishOf(card),
    age,
    name: names.primary,
    nameIsLatin: names.latin === null,
    latinName: names.latin === names.primary ? null : names.latin,
    kin: [taxonSubtitle(taxonDetail), taxonDetail?.authority].filter((line) => !!line) as string[],
    story: cardStory(t, {
      group: card.partGroup,
      setting: code,
      age,
      extant,
      isWhole: detail.ready,
    }),
    relative:
      silhouette?.match === 'FAMILY' && silhouetteImageUrl(silhouette)
        ? silhouette.matchedName
        : null,
    readings: readingsRows(t, { face, hasAge: age !== null, setting }, language),
    pending: cardDetailPending(face.kind, face.detail, language),
    provenance: confirmed && provenanceRows(t, confirmed, language),
    basis: basisOf(t, face, { era: dominantEra(age), setting, received: isOnlyReceived(card) }),
    moment,
    weatherSource: knowsWeather ? t('weatherStamp.source') : null,
    nearLayer: nearLayerLine(t, result.nearLayer, language),
  };
}

function basisOf(
  t: Translate,
  { reconstructed }: CardFace,
  { era, setting, received }: Pick<Basis, 'era' | 'setting'> & { received: boolean },
): Basis | null {
  if (!reconstructed) return null;
  const isKnown = reconstructed.basis?.kind === 'AGE_AND_ENVIRONMENT' && setting !== null;
  const conclusion = received ? 'card.basis.received' : 'card.basis.inferred';
  return {
    era,
    setting: isKnown ? setting : null,
    conclusion: t(isKnown ? conclusion : 'card.basisAgeOnly'),
  };
}

function nearLayerLine(
  t: Translate,
  layer: RevealedCardResult['nearLayer'],
  language: string,
): string | null {
  if (!layer) return null;
  const { km: nearKm, ...found } = layer;
  const coverage = { step: 'NEAR_LAYER', reason: null, rock: null, nearKm, ...found };
  return coverageParts(t, coverage, language).nearLayer;
}
