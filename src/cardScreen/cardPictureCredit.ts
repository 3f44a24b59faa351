import { silhouetteImageUrl } from '@/cards/assetUrls';
import { pictureCredit } from '@/cards/pictureCredit';
import type { Silhouette } from '@/contract/card';
import type { Translate } from '@/i18n/translate';

/** The credit for a poster's image, or null if it has none. */
export function cardPictureCredit(t: Translate, silhouette: Silhouette | null): string | null {
  if (!silhouette || !silhouetteImageUrl(silhouette)) return null;
  return pictureCredit(t, silhouette.attribution, silhouette.licenseCode);
}
