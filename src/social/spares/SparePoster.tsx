import { memo } from 'react';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { CardPoster } from '@/cards/CardPoster';
import { dominantEra } from '@/cards/cardAge';
import type { GiftGenus, GiftSample } from '@/contract/gifts';
import { gifts } from '@/tokens/screens';
import { giftGenusAge, giftKindToCard } from '../gifts/giftWording';

type Props = { genus: GiftGenus; sample: Pick<GiftSample, 'kind' | 'finish'> };

const width = gifts.sheet.posterWidth;

/** A spare, shown as the card that it would become. */
export const SparePoster = memo(function SparePoster({ genus, sample }: Props) {
  const age = giftGenusAge(genus.age);
  return (
    <CardPoster
      width={width}
      track="SPECIES"
      kind={giftKindToCard(sample.kind)}
      era={dominantEra(age)}
      age={age}
      finish={sample.finish}
      name={genus.name}
      latinName={genus.name}
      silhouetteUrl={resolveAssetUrl(silhouetteImageUrl(genus.figure, width))}
      copies={1}
    />
  );
});
