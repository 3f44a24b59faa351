import { memo } from 'react';
import { type StyleProp, StyleSheet, View, type ViewStyle } from 'react-native';
import { eraFieldColor } from '@/cards/eraColors';
import { Icon } from '@/foundation/ui/Icon';
import { radius, sticker } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Props = { size: number; ink: string; style?: StyleProp<ViewStyle> };

/** Marks a complete album or volume. */
export const AlbumSticker = memo(function AlbumSticker({ size, ink, style }: Props) {
  const glyph = size >= sticker.size ? sticker.glyph : sticker.glyphSm;
  const look = { width: size, height: size, backgroundColor: eraFieldColor(ink) };
  return (
    <View style={[styles.sticker, look, style]}>
      <Icon name="checkmark" size={glyph} color={colors.plateKnockout} />
    </View>
  );
});

const styles = StyleSheet.create({
  sticker: {
    alignItems: 'center',
    justifyContent: 'center',
    borderWidth: sticker.edge,
    borderColor: colors.stickerEdge,
    borderRadius: radius.sm,
    transform: [{ rotate: `${sticker.rotateDeg}deg` }],
    pointerEvents: 'none',
  },
});
