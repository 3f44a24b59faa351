import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { useCard } from '@/card/cardQuery';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { cardFace } from '@/cards/cardFace';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import { screenGutter } from '@/tokens/layout';

/** A creature is on the phone, picture and all, before its turn comes. */
export function useCardAhead(cardId = ''): void {
  const width = useWindowDimensions().width - 2 * screenGutter;
  const { data } = useCard(cardId);
  const silhouette = data?.track === 'SPECIES' ? cardFace(data).silhouette : null;
  const picture = resolveAssetUrl(silhouetteImageUrl(silhouette, width));
  useEffect(() => fetchPicturesAhead([picture]), [picture]);
}
