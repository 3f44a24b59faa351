import { useState } from 'react';
import { Image } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import type { Silhouette } from '@/contract/card';
import { Icon } from '@/foundation/ui/Icon';
import { silent } from '@/foundation/ui/silent';
import { colors } from '@/tokens/palette';

type Props = {
  silhouette: Silhouette | null;
  side: number;
  /** Size of the sign in place of a figure that nobody has. */
  icon: number;
};

/** The creature that the player is after. */
export function GoalFigure({ silhouette, side, icon }: Props) {
  const url = resolveAssetUrl(silhouetteImageUrl(silhouette, side));
  const [failed, setFailed] = useState<string | null>(null);
  if (!url || url === failed) return <Icon name="help" size={icon} color={colors.text} />;
  return (
    <Image
      {...silent}
      source={{ uri: url }}
      resizeMode="contain"
      tintColor={colors.text}
      style={{ width: side, height: side }}
      onError={() => setFailed(url)}
    />
  );
}
