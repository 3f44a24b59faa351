import type { ReactNode } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import type { DeviceBody } from '@/foundation/lookColors';
import { FitText } from '@/foundation/ui/FitText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { usePopAt } from '@/reveal/usePopAt';
import { LevelDisc } from '@/scanner/LevelDisc';
import { fit, levelUpPlateHeight, radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { scanCharge } from '@/tokens/sweep';
import { useBlink } from './useBlink';

type Props = {
  title: string;
  caption?: string | null;
  level?: number | null;
  /** Colours of the level's disc, taken from the scanner's current look. */
  disc?: DeviceBody;
  /** Replaces the disc. */
  lead?: ReactNode;
  /** For a plate that leaves room beside it. */
  small?: boolean;
  /** Skips the entrance animation. */
  still?: boolean;
  /** Fills its slot. Otherwise the plate floats above it. */
  cover?: boolean;
  /** Number of plates below it, if it floats. */
  stack?: number;
  flash?: boolean;
};

/** A bar that celebrates a new level or another upgrade of the scanner. */
export function LevelPlate(props: Props) {
  const { level = null, title, caption, disc, still = false, cover = false, stack = 0 } = props;
  const { lead = disc && <LevelDisc level={level} body={disc} />, flash = false, small } = props;
  const entrance = usePopAt(still ? 'still' : 'playing');
  const blink = useBlink(1, flash, reveal.levelUp.holdMs);
  const minScale = fit.minScale.text / useFontScale();
  const label = caption ? `${title}. ${caption}` : title;
  useAnnouncement(label);
  const floating = { marginBottom: space.sm + stack * (levelUpPlateHeight + space.sm) };
  return (
    <Animated.View
      accessible
      aria-label={label}
      style={[
        styles.plate,
        small && styles.small,
        cover ? styles.cover : [styles.floating, floating],
        entrance,
      ]}
    >
      <View style={[styles.fill, flash && styles.under]}>
        <Animated.View style={[styles.fill, { opacity: blink }]} />
      </View>
      {lead}
      <View style={styles.words}>
        <FitText minScale={minScale} style={[styles.title, small && styles.smallTitle]}>
          {title}
        </FitText>
        {caption && (
          <FitText minScale={minScale} style={styles.caption}>
            {caption}
          </FitText>
        )}
      </View>
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
    boxShadow: depth.raised,
  },
  cover: { flex: 1 },
  floating: { position: 'absolute', left: 0, right: 0, bottom: '100%', height: levelUpPlateHeight },
  fill: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.md,
    backgroundColor: colors.xpFill,
  },
  under: { backgroundColor: colors.xpTrack },
  words: { flex: 1 },
  title: { ...type.subtitle, color: colors.plateKnockout },
  small: { gap: scanCharge.plate.gap },
  smallTitle: type.bodyStrong,
  caption: { ...type.caption, color: colors.plateKnockout },
});
