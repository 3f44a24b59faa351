import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet } from 'react-native';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, fadeTo, jumpTo, play } from '@/foundation/ui/motion';
import type { RevealState } from '@/reveal/revealState';
import { sticker } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { albumScreen } from '@/tokens/screens';
import { AlbumSticker } from '../album/AlbumSticker';

const { stamp, albumClosed } = reveal;
const easeIn = (share: number) => share * share;

type StickerProps = { ink: string; album: string; state: RevealState };

/** The sticker, which lands on the cover's edge like a stamp. */
export function ClosedSticker({ ink, album, state }: StickerProps) {
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const [opacity] = useState(() => new Animated.Value(0));
  const [scale] = useState(() => new Animated.Value(stamp.fromScale));

  useEffect(() => {
    const delay = albumClosed.stickerMs;
    const settle = { delay: 0, dur: Math.round(stamp.settleMs / 2) };
    const fall = Animated.sequence([
      animateTo(scale, { delay, dur: stamp.dropMs }, { easing: easeIn }),
      animateTo(scale, settle, { toValue: stamp.settleScale }),
      animateTo(scale, settle),
    ]);
    const run =
      state === 'playing'
        ? Animated.parallel([
            fadeTo(opacity, 1, { delay, dur: stamp.fadeInMs }),
            reduceMotion ? jumpTo(scale) : fall,
          ])
        : Animated.parallel([jumpTo(opacity), jumpTo(scale)]);
    return play(run);
  }, [state, reduceMotion, opacity, scale]);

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
