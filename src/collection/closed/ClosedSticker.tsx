import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import type { RevealState } from '@/reveal/revealState';
import { useStamp } from '@/reveal/useStamp';
import { sticker } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { albumScreen } from '@/tokens/screens';
import { AlbumSticker } from '../album/AlbumSticker';

type Props = { ink: string; album: string; state: RevealState };

/** The sticker, which lands on the cover's edge like a stamp. */
export function ClosedSticker({ ink, album, state }: Props) {
  const { t } = useTranslation();
  const { opacity, scale } = useStamp(state, reveal.albumClosed.stickerMs);
  return (
    <Animated.View
      accessible
      role="img"
      aria-label={t('albumClosed.stickerA11y', { album })}
      style={[styles.sticker, { opacity, transform: [{ scale }] }]}
    >
      <AlbumSticker size={sticker.sizeSm} ink={ink} />
    </Animated.View>
  );
}

const { cover } = albumScreen;

const styles = StyleSheet.create({
  sticker: { position: 'absolute', top: cover.height - sticker.sizeSm / 2, right: cover.padX },
});
