import { type ComponentProps, memo } from 'react';
import { useTranslation } from 'react-i18next';
import { ActivityIndicator, Animated, StyleSheet, View } from 'react-native';
import { resolveAssetUrl, silhouetteImageUrl } from '@/cards/assetUrls';
import { CardPoster } from '@/cards/CardPoster';
import { dominantEra } from '@/cards/cardAge';
import { eraFieldColor } from '@/cards/eraColors';
import { posterHeight } from '@/cards/posterGeometry';
import { initial } from '@/collection/album/albumSlots';
import { CellFigure } from '@/collection/album/CellFigure';
import type { GiftGenus, GiftSample } from '@/contract/gifts';
import { useAnnouncement } from '@/foundation/announce';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { useFadeOn } from '@/foundation/ui/useFadeOn';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { studyStackInk } from '@/study/studyOrder';
import { duration, radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { posterGeom, posterInk } from '@/tokens/posterTokens';
import { gifts, trades } from '@/tokens/screens';
import { giftDotsMode, giftGenusAge, giftKindToCard } from '../gifts/giftWording';

/** Keeps the last button of a sheet with a whole spare in view at a large font size. */
export const tallSheet = { maxHeight: '96%' } as const;

type SendKeyProps = ComponentProps<typeof KeyButton> & { isSending: boolean };

/** The main button. It stays pressed while sending, with a spinner after its label. */
export const SendKey = ({ isSending, ...props }: SendKeyProps) => (
  <KeyButton
    {...props}
    held={isSending}
    trailing={isSending && <ActivityIndicator size="small" color={colors.onAction} />}
  />
);

const { slotLines } = gifts.sheet;

/** Explains the main button, or why it is disabled. The space is always reserved. */
export function SheetSlot({ text, strong }: { text: string; strong: boolean }) {
  useAnnouncement(text || null);
  return (
    <View style={[styles.slot, { height: slotLines * lineHeight.caption * useFontScale() }]}>
      <Text style={[styles.text, strong && styles.strong]} numberOfLines={slotLines}>
        {text}
      </Text>
    </View>
  );
}

type Props = { count: number; index: number };

/** Page indicator. Its height does not depend on the number of pages. */
export const GiftDots = memo(function GiftDots({ count, index }: Props) {
  const { t } = useTranslation();
  const height = lineHeight.tag * useFontScale();
  const mode = giftDotsMode(count);
  return (
    <View style={[styles.row, { height }]}>
      {mode === 'dots' &&
        // biome-ignore lint/suspicious/noArrayIndexKey: dots never move
        Array.from({ length: count }, (_, place) => <Dot key={place} lit={place === index} />)}
      {mode === 'page' && (
        <Text style={styles.page} numberOfLines={1}>
          {t('gifts.sheet.page', { index: index + 1, count })}
        </Text>
      )}
    </View>
  );
});

function Dot({ lit }: { lit: boolean }) {
  const opacity = useFadeOn(lit, duration.fast);
  return (
    <View style={[styles.dot, styles.dark]}>
      <Animated.View style={[styles.dot, styles.light, { opacity }]} />
    </View>
  );
}

const { dot, dotGap } = gifts.sheet;

type SparePosterProps = { genus: GiftGenus; sample: Pick<GiftSample, 'kind' | 'finish'> };

const width = gifts.sheet.posterWidth;

/** A spare, shown as the card that it would become. */
export const SparePoster = memo(function SparePoster({ genus, sample }: SparePosterProps) {
  const age = giftGenusAge(genus.age);
  return (
    <CardPoster
      width={width}
      track="SPECIES"
      kind={giftKindToCard(sample.kind)}
      era={dominantEra(age)}
      age={age}
      finish={sample.finish}
      name={genus.name}
      latinName={genus.name}
      silhouetteUrl={resolveAssetUrl(silhouetteImageUrl(genus.figure, width))}
      copies={1}
    />
  );
});

export const genusPlateHeight = posterHeight(width);

/** The creature that the player would receive, without its finish, which is a surprise. */
export function GenusPlate({ genus }: { genus: GiftGenus }) {
  const uri = resolveAssetUrl(silhouetteImageUrl(genus.figure, width));
  const dated = giftGenusAge(genus.age) !== null;
  const ground = dated ? eraFieldColor(studyStackInk(genus.age)) : colors.surfaceHigh;
  return (
    <View style={[styles.plate, { backgroundColor: ground }]}>
      <CellFigure
        key={uri}
        uri={dated ? uri : null}
        side={width}
        ratio={trades.sheet.plateFigure}
        ink={dated ? posterInk : colors.textMuted}
        fallback={initial(genus.name)}
        letterStyle={type.display}
      />
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { justifyContent: 'center' },
  text: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  strong: { color: colors.text },
  row: { flexDirection: 'row', alignItems: 'center', justifyContent: 'center', gap: dotGap },
  dot: { width: dot, height: dot, borderRadius: radius.pill },
  dark: { backgroundColor: colors.borderStrong },
  light: { backgroundColor: colors.text },
  page: { ...type.tag, color: colors.textMuted, fontVariant: ['tabular-nums'] },
  plate: { width, height: genusPlateHeight, borderRadius: posterGeom.cornerRadius * width },
});
