import { Animated, StyleSheet } from 'react-native';
import { type DeviceLookColors, deviceSticker } from '@/foundation/lookColors';
import { colors } from '@/tokens/palette';
import { LookGlyph } from './LookGlyph';

/** Animates a new sticker. */
export type StickerLayer = { opacity: Animated.Value; scale: Animated.Value };

type Props = {
  sticker: NonNullable<DeviceLookColors['sticker']>;
  measures?: typeof deviceSticker;
  layer?: StickerLayer;
};

export function DeviceSticker({ sticker, measures = deviceSticker, layer }: Props) {
  const { size, edge, glyph, rotateDeg, inset } = measures;
  const turn = { rotate: `${rotateDeg}deg` };
  return (
    <Animated.View
      style={[
        styles.sticker,
        {
          width: size,
          height: size,
          borderRadius: size / 2,
          borderWidth: edge,
          right: inset - size / 2,
          top: inset - size / 2,
          backgroundColor: sticker.fill,
          opacity: layer?.opacity,
          transform: layer ? [{ scale: layer.scale }, turn] : [turn],
        },
      ]}
    >
      <LookGlyph glyph={sticker.glyph} size={glyph} color={sticker.ink} />
    </Animated.View>
  );
}

const styles = StyleSheet.create({
  sticker: {
    position: 'absolute',
    alignItems: 'center',
    justifyContent: 'center',
    borderColor: colors.stickerEdge,
    pointerEvents: 'none',
  },
});
