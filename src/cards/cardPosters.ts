import type { Card, CardPlace } from '@/contract/card';
import { capitalized } from '@/i18n/capitalized';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { silhouetteImageUrl } from './assetUrls';
// biome-ignore lint/style/noRestrictedImports: imports only a type
import type { CardPosterProps } from './CardPoster';
import { dominantEra, dominantEraKey, type Geology, groundAge, pickAge } from './cardAge';
import { type CreatureRecord, cardFace } from './cardFace';
import { cardFinishOf } from './cardFinish';
import { coordsText } from './coordsText';
import { eraToken } from './eras';
import { placeNameOf, placeOwnName } from './placeName';
import { placeHeadlineOf } from './placeWording';
import { rockLabelKey } from './rockCatalogue';
import { taxonDisplayName, taxonSubline } from './taxonNames';

export type PosterContent = Omit<CardPosterProps, 'width'>;

/** Poster props shared by complete creatures and creatures still being assembled. */
export function creatureFigure(record: CreatureRecord, width: number, ground?: Geology | null) {
  const face = cardFace(record);
  const age = face.age ?? groundAge(ground);
  return {
    face,
    figure: {
      track: 'SPECIES' as const,
      kind: face.kind,
      era: dominantEra(age),
      latinName: face.taxon.name,
      silhouetteUrl: silhouetteImageUrl(face.silhouette, width),
      age,
    },
  };
}

/**
 * `ground` is the geology of the scan that found the card. It dates cards without an age of their
 * own.
 */
export function creaturePoster(
  card: Card,
  language: string,
  width: number,
  ground?: Geology | null,
): PosterContent {
  const { face, figure } = creatureFigure(card, width, ground);
  const names = taxonDisplayName(face.taxon, language);
  const { finish, seal } = cardFinishOf(card);
  return {
    ...figure,
    finish,
    seal: seal !== null,
    name: names.primary,
    subtitle: taxonSubline(names, face.taxonDetail),
    nameIsLatin: names.latin === null,
    extant: face.taxonDetail?.extant === true,
    copies: card.copies,
    studyStep: card.study?.step ?? null,
  };
}

export function cardPoster(
  t: Translate,
  card: Card,
  language: string,
  width: number,
): PosterContent {
  const { track, copies, place, stratum } = card;
  if (track === 'PLACE') return { ...placePoster(t, place, language), copies };
  if (track !== 'STRATUM') return creaturePoster(card, language, width);
  const age = pickAge(stratum?.epoch?.bottomMa, stratum?.epoch?.topMa);
  const setting = optionalLabel(t, stratum?.environment && `environment.${stratum.environment}`);
  return {
    track,
    kind: 'INFERRED',
    finish: 'COMMON',
    era: dominantEra(age),
    name: capitalized(t(rockLabelKey(stratum?.rockKey))),
    subtitle: setting && capitalized(setting),
    copies,
    age,
  };
}

function placePoster(t: Translate, place: CardPlace | undefined, language: string) {
  const age = pickAge(place?.epoch?.bottomMa, place?.epoch?.topMa);
  const eraKey = dominantEraKey(age) ?? 'UNKNOWN';
  const era = eraToken(eraKey);
  const ownName = placeOwnName(placeNameOf(place?.place), place?.placeName, language);
  const ground = { arealCode: place?.areal ?? null, eraKey, era };
  return {
    track: 'PLACE' as const,
    kind: 'CONFIRMED' as const,
    finish: 'COMMON' as const,
    era,
    name: placeHeadlineOf(t, ground, ownName).text,
    subtitle: coordsText(t, place),
    age,
    placeGenera: place?.finds?.length ?? null,
  };
}
