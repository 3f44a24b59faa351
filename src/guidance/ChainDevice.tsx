import type { ReactNode } from 'react';
import { StyleSheet, View } from 'react-native';
import type { ScannerState } from '@/contract/scanner';
import { deviceLookColors, deviceSticker } from '@/foundation/lookColors';
import { DeviceSticker, type StickerLayer } from '@/scanner/DeviceSticker';
import { LevelSquare } from '@/scanner/LevelSquare';
import { eventScreen, levelSquare } from '@/tokens/layout';

type Props = {
  scanner: ScannerState | null;
  /** Animates the sticker separately from the scanner. */
  stickerLayer?: StickerLayer;
  /** Rendered at the sticker's position, for example sparks. */
  overlay?: ReactNode;
};

/** The player's scanner, below the headline of full-screen events. */
export function ChainDevice({ scanner, stickerLayer, overlay }: Props) {
  const look = deviceLookColors(scanner?.deviceLook);
  return (
    <View style={styles.slot}>
      <View style={styles.box}>
        <LevelSquare
          size="profile"
          scanner={scanner}
          look={stickerLayer ? { ...look, sticker: null } : look}
        />
        {stickerLayer && look.sticker && (
          <DeviceSticker sticker={look.sticker} layer={stickerLayer} />
        )}
        <View style={styles.overlay}>{overlay}</View>
      </View>
    </View>
  );
}

const { side } = levelSquare;

const styles = StyleSheet.create({
  slot: { alignItems: 'center', marginTop: eventScreen.headlineGap },
  box: { width: side, height: side },
  overlay: {
    position: 'absolute',
    top: deviceSticker.inset,
    right: deviceSticker.inset,
    width: 0,
    height: 0,
    pointerEvents: 'none',
  },
});
