import { silhouetteImageUrl } from '@/cards/assetUrls';
import { dominantEra } from '@/cards/cardAge';
import { labelCardKind, labelCardRarity } from '@/cards/cardLabels';
import { giftMonthText } from '@/cards/giftMonthText';
import { pictureCredit } from '@/cards/pictureCredit';
import { posterA11y } from '@/cards/posterTexts';
import type { AlbumReport } from '@/contract/album';
import type { GiftGenus, GiftOpenAnswer, GiftOrigin } from '@/contract/gifts';
import type { FindSlot } from '@/find/findSlot';
import type { SummaryAlbumRow } from '@/find/summary/albumRow';
import type { FindStudyChipModel } from '@/find/summary/studyChip';
import type { Translate } from '@/i18n/translate';
import { giftGenusAge, giftKindToCard } from '../gifts/giftWording';

type Outcome = Pick<GiftOpenAnswer, 'outcome' | 'album'>;

/** Translation key suffix for the effect of the received creature. */
export function giftResultKey({ outcome, album }: Outcome) {
  if (outcome === 'sample' || outcome === 'brighter') return outcome;
  if (album?.outcome === 'extra') return 'extra';
  if (outcome === 'gold') return 'gold';
  return album?.outcome === 'newCell' || album?.outcome === 'goldCell' ? 'newCell' : 'extra';
}

/** A trade always brings a card that the album lacks. */
export const tradeResultKey = ({ outcome }: Pick<GiftOpenAnswer, 'outcome'>) =>
  outcome === 'gold' ? 'gold' : 'newCell';

/** A new creature gets the full celebration, a sample gets sparks, and a brighter card none. */
export function giftLoudness({ outcome }: Pick<GiftOpenAnswer, 'outcome'>) {
  if (outcome === 'sample') return 'medium';
  return outcome === 'brighter' ? 'upgrade' : 'loud';
}

export function giftAlbumRow(
  album: AlbumReport | null,
  how: { live: boolean; confirmed: boolean },
): SummaryAlbumRow | null {
  if (!album?.outcome || album.outcome === 'none') return null;
  const { x, outcome } = album;
  const isCounted = outcome === 'newCell' && how.live;
  return { ...how, album, variant: outcome, xFrom: isCounted ? Math.max(0, x - 1) : x };
}

export function giftStudyChip(study: GiftOpenAnswer['study']): FindStudyChipModel | null {
  if (!study) return null;
  const { step, samples, need, ready } = study;
  const gathered = ready ? 'ready' : 'progress';
  return {
    state: need === null ? 'full' : gathered,
    step,
    samples,
    need,
    copies: samples,
    added: need !== null,
  };
}

export const giftEra = ({ age }: GiftGenus) => dominantEra(giftGenusAge(age));

/** The poster of the box's contents. A sample is shown as it was found. */
export function giftOpenSlot(
  t: Translate,
  { outcome, card: owned, origin }: GiftOpenAnswer,
  genus: GiftGenus,
  width: number,
): FindSlot {
  const card = outcome === 'sample' ? null : owned;
  const kind = card?.kind ?? giftKindToCard(origin.kind);
  const finish = card?.finish ?? origin.finish;
  const previousFinish = outcome === 'brighter' ? (card?.previousFinish ?? null) : null;
  const { name, figure, age } = genus;
  const era = giftEra(genus);
  const silhouetteUrl = silhouetteImageUrl(figure, width);
  return {
    kind: 'poster',
    poster: {
      track: 'SPECIES',
      kind,
      era,
      finish,
      name,
      latinName: name,
      silhouetteUrl,
      copies: 1,
      age: giftGenusAge(age),
    },
    a11y: posterA11y(t, {
      name,
      era: t(era.i18nKey),
      kind: labelCardKind(t, kind),
      rarity: labelCardRarity(t, finish),
    }),
    attribution: silhouetteUrl
      ? pictureCredit(t, figure?.attribution ?? null, figure?.licenseCode ?? null)
      : null,
    open: { to: 'card', id: owned?.id ?? '' },
    share: null,
    finish: {
      finish,
      seal: null,
      finishOdds: null,
      upgraded: previousFinish !== null,
      previousFinish,
    },
  };
}

/** Who found the spare, where and when. */
export function giftOriginLines(t: Translate, language: string, origin: GiftOrigin) {
  const place = origin.place?.name ?? '';
  const month = giftMonthText(origin.month ?? '', language, place === '');
  return [
    t('gifts.origin.scanner', { name: origin.scanner || t('gifts.nameFallback') }),
    place && month ? t('gifts.origin.where', { place, month }) : place || month,
  ];
}
