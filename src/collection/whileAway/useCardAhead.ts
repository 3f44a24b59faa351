import { useEffect } from 'react';
import { useWindowDimensions } from 'react-native';
import { useCard } from '@/card/cardQuery';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { cardFace } from '@/cards/cardFace';
import { fetchPicturesAhead } from '@/cards/seenPictures';
import { screenGutter } from '@/tokens/layout';

/** Prefetches a creature's card and image before it is shown. */
export function useCardAhead(cardId = ''): void {
  const width = useWindowDimensions().width - 2 * screenGutter;
  const { data } = useCard(cardId);
  const silhouette = data?.track === 'SPECIES' ? cardFace(data).silhouette : null;
  const picture = resolveAssetUrl(silhouetteImageUrl(silhouette, width));
  useEffect(() => fetchPicturesAhead([picture]), [picture]);
}
