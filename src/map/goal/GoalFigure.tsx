import { Image, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { useFailedImage } from '@/cards/useFailedImage';
import type { Silhouette } from '@/contract/card';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { Icon } from '@/foundation/ui/Icon';
import { duration } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Size = {
  side: number;
  /** Size of the icon that replaces a missing silhouette. */
  icon: number;
};

/** The silhouette of the player's goal. Cross-fades when the goal changes. */
export function GoalFigure({ silhouette, ...size }: Size & { silhouette: Silhouette | null }) {
  const url = resolveAssetUrl(silhouetteImageUrl(silhouette, size.side));
  return (
    <CrossFade content={url} ms={duration.fast}>
      {(shown) => <FigureMark key={shown} url={shown} {...size} />}
    </CrossFade>
  );
}

function FigureMark({ url, side, icon }: Size & { url: string | null }) {
  const { failed, onError } = useFailedImage(url);
  return (
    <View aria-hidden style={[styles.slot, { width: side, height: side }]}>
      {url && !failed ? (
        <Image
          fadeDuration={0}
          source={{ uri: url }}
          resizeMode="contain"
          tintColor={colors.text}
          style={{ width: side, height: side }}
          onError={onError}
        />
      ) : (
        <Icon name="help" size={icon} color={colors.text} />
      )}
    </View>
  );
}

const styles = StyleSheet.create({ slot: { alignItems: 'center', justifyContent: 'center' } });
