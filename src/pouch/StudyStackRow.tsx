import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View, type ViewStyle } from 'react-native';
import { StudyStrip } from '@/cards/StudyStrip';
import { GiftGenusFigure } from '@/collection/album/GiftGenusFigure';
import type { PouchStack } from '@/contract/pouch';
import { FitText } from '@/foundation/ui/FitText';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Press } from '@/foundation/ui/Press';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { stackCanGive } from '@/social/gifts/giftWording';
import { GiftShelf } from '@/social/giving/GiftShelf';
import { isStackFull } from '@/study/studyOrder';
import { fit, keySlotSm, radius, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { gifts, study } from '@/tokens/screens';
import type { GivingLines } from './PouchSheets';

/** Background of each item in the pouch's list of samples. */
export const studyPlate: ViewStyle = {
  paddingHorizontal: study.row.pad,
  borderRadius: radius.md,
  backgroundColor: colors.surface,
  boxShadow: depth.raised,
};

/** The first line of an item. It is the only one if nothing can be given away. */
export const studyRow: ViewStyle = {
  flexDirection: 'row',
  alignItems: 'center',
  gap: study.row.gap,
  height: study.row.height,
};

/** Padding for an item that has a second line for giving. */
const tallStudyPlate: ViewStyle = { paddingVertical: study.row.pad };
/**
 * The first line of a two-line item. Its height follows the font scale, because it has no spare
 * space.
 */
const tallStudyRow = (scale: number): ViewStyle => ({
  ...studyRow,
  height: study.row.figure * scale,
});
export const studyRowHeight = (tall: boolean, scale: number): number =>
  tall
    ? 2 * study.row.pad + study.row.figure * scale + gifts.shelf.gap + keySlotSm
    : study.row.height;

type Props = {
  stack: PouchStack;
  /** Width of the text between the silhouette and the button. */
  columnWidth: number;
  onOpenCard: (cardId: string) => void;
  onStudy: (cardId: string) => void;
  /** Null if nothing can be given away. */
  giving: GivingLines | null;
};

const { row } = study;

/** All rows reserve space for a button, so that their texts have the same width. */
export const stackColumnWidth = (windowWidth: number): number =>
  windowWidth - 2 * screenGutter - 2 * row.pad - row.figure - 2 * row.gap - row.keyWidth;

/** The samples of one creature: its study progress, and a button when the next step is possible. */
export const StudyStackRow = memo(function StudyStackRow(props: Props) {
  const { stack, columnWidth, onOpenCard, onStudy, giving } = props;
  const { t } = useTranslation();
  const scale = useFontScale();
  const { cardId, name, step, count, need } = stack;
  const full = isStackFull(stack);
  const countText = full ? t('card.copies', { count }) : t('study.count', { samples: count, need });
  const label = full
    ? `${name}, ${countText}`
    : t('study.find.chip.a11y', { name, samples: count, need });
  return (
    <View style={[styles.plate, giving && styles.tallPlate]}>
      <View style={giving ? tallStudyRow(scale) : styles.row}>
        <Press label={label} style={styles.press} onPress={() => onOpenCard(cardId)}>
          <View style={styles.content}>
            <GiftGenusFigure genus={stack} />
            <View style={[styles.words, { width: columnWidth }]}>
              <FitText
                style={styles.name}
                // A large font size applies only as far as the name still fits.
                minScale={fit.minScale.chip / scale}
              >
                {name}
              </FitText>
              <StudyStrip step={step} samples={count} need={need} />
              <TickText value={countText} style={styles.count} numberOfLines={1} />
            </View>
          </View>
        </Press>
        {!full && stack.ready && (
          <KeyButton
            variant="secondary"
            label={t('study.action')}
            accessibilityLabel={t('study.pouch.openFirst', { name })}
            style={styles.key}
            onPress={() => onStudy(cardId)}
          />
        )}
      </View>
      {giving && <GivingLine stack={stack} giving={giving} columnWidth={columnWidth} />}
    </View>
  );
});

type LineProps = Pick<Props, 'stack' | 'columnWidth'> & { giving: GivingLines };

function GivingLine({ stack, columnWidth, giving }: LineProps) {
  return (
    <GiftShelf
      name={stack.name}
      waiting={stack.giftWaiting ?? 0}
      onShelf={stack.onShelf ?? 0}
      forTrade={giving.forTrade}
      needed={(stack.neededBy?.length ?? 0) > 0}
      canGive={stackCanGive(stack)}
      guest={giving.guest}
      statusWidth={columnWidth}
      onGive={() => giving.onGive(stack)}
      onNeeded={() => giving.onNeeded(stack)}
      onPending={() => giving.onPending(stack)}
      onShelfPress={() => giving.onShelf(stack)}
    />
  );
}

const styles = StyleSheet.create({
  plate: studyPlate,
  row: studyRow,
  tallPlate: tallStudyPlate,
  press: { flex: 1, height: '100%' },
  content: { flexDirection: 'row', alignItems: 'center', gap: row.gap },
  words: { gap: space.xs },
  name: { ...type.bodyStrong, color: colors.text },
  count: { ...type.micro, color: colors.textMuted },
  key: { width: row.keyWidth },
});
