import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { CardPoster } from '@/cards/CardPoster';
import type { PosterRevealTracks } from '@/cards/poster/posterTracks';
import { posterHeight } from '@/cards/posterGeometry';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { posterGeom } from '@/tokens/posterTokens';
import { findScreen } from '@/tokens/screens';
import type { FindSlot } from '../findSlot';

/** Layers below and above the new poster while it replaces the old one. */
export type PosterLayers = {
  under: ReactNode;
  faceStyle: { opacity: Animated.Value };
  over: ReactNode;
};

type Props = {
  slot: FindSlot;
  width: number;
  /** Animates the poster. Without it the poster is static. */
  reveal?: PosterRevealTracks;
  layers?: PosterLayers | null;
  onOpenPoster: () => void;
};

/** A find's poster, or a plate with an icon and text. */
export function FindCardSlot({ slot, width, reveal, layers, onOpenPoster }: Props) {
  const { t } = useTranslation();
  const box = {
    width,
    height: posterHeight(width),
    borderRadius: posterGeom.cornerRadius * width,
  };

  if (slot.kind === 'plate') {
    return (
      <View style={[styles.plate, box]}>
        <Icon name={slot.icon} size={findScreen.plateIcon} color={colors.textMuted} />
        {slot.text !== '' && (
          <FitWrapText
            style={styles.text}
            slotStyle={styles.textSlot}
            // Three lines at the default font size. At a large one, as many as the plate has space
            // for.
            lines={5}
          >
            {slot.text}
          </FitWrapText>
        )}
        {slot.note && (
          <FitWrapText style={styles.note} slotStyle={styles.noteSlot} lines={2}>
            {slot.note}
          </FitWrapText>
        )}
      </View>
    );
  }
  return (
    <Press
      label={slot.a11y}
      accessibilityHint={t('celebrate.find.openCardHint')}
      onPress={onOpenPoster}
      style={[styles.poster, box]}
    >
      {layers?.under}
      <Animated.View style={layers?.faceStyle} aria-hidden>
        <CardPoster {...slot.poster} width={width} reveal={reveal} />
      </Animated.View>
      {layers?.over}
    </Press>
  );
}

const styles = StyleSheet.create({
  plate: {
    alignSelf: 'center',
    alignItems: 'center',
    justifyContent: 'center',
    padding: space.xl,
    backgroundColor: colors.surface,
  },
  textSlot: { alignSelf: 'stretch', marginTop: space.md },
  text: { ...type.subtitle, color: colors.textBody, textAlign: 'center' },
  note: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  noteSlot: { alignSelf: 'stretch', marginTop: space.sm },
  poster: { alignSelf: 'center', boxShadow: depth.modal },
});
