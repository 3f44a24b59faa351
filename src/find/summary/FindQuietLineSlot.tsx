import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Press } from '@/foundation/ui/Press';
import { Entrance } from '@/reveal/Entrance';
import type { RevealState } from '@/reveal/revealState';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { findScreen, firstFinder } from '@/tokens/screens';
import type { FindQuietLine } from './quietLine';

type Props = {
  line: FindQuietLine | null;
  state: RevealState;
  /** Appears together with the row above. */
  enterAtMs: number;
  onOpenCard: (cardId: string) => void;
};

/** One muted line under the find row. Reserves its height if empty. */
export function FindQuietLineSlot({ line, state, enterAtMs, onOpenCard }: Props) {
  return (
    <View style={styles.slot}>
      {line && (
        <Entrance passing state={state} delayMs={enterAtMs} inMs={reveal.summaryRows.inMs}>
          <QuietLine line={line} onOpenCard={onOpenCard} />
        </Entrance>
      )}
    </View>
  );
}

function QuietLine({ line, onOpenCard }: { line: FindQuietLine } & Pick<Props, 'onOpenCard'>) {
  const { text, cardId, hint, flag } = line;
  const words = (
    <FitText style={styles.text} slotStyle={flag && styles.beside}>
      {text}
    </FitText>
  );
  if (cardId !== null) {
    return (
      <Press
        label={text}
        drawnHeight={lineHeight.caption}
        accessibilityHint={hint ?? undefined}
        onPress={() => onOpenCard(cardId)}
      >
        {words}
      </Press>
    );
  }
  if (!flag) return words;
  return (
    <View accessible aria-label={text} style={styles.flagged}>
      <MaterialIcon name="flag-variant" size={firstFinder.inline.flag} color={colors.textMuted} />
      {words}
    </View>
  );
}

const styles = StyleSheet.create({
  slot: { height: lineHeight.caption, marginTop: findScreen.quietGap, justifyContent: 'center' },
  text: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  beside: { flexShrink: 1 },
  flagged: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: firstFinder.inline.gap,
  },
});
