import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { StudyStrip } from '@/cards/StudyStrip';
import { soundUiTick } from '@/foundation/sounds';
import { TickText } from '@/foundation/ui/TickText';
import type { RevealState } from '@/reveal/revealState';
import { useFadeAt } from '@/reveal/useFadeAt';
import { reveal } from '@/tokens/reveal';
import { findScreen } from '@/tokens/screens';
import { chipStyles } from './chipStyles';
import { FindChipLabel } from './FindChipLabel';
import type { FindStudyChipModel } from './studyChip';
import { useRevealedAt } from './useRevealedAt';

type Props = {
  chip: FindStudyChipModel;
  name: string;
  state: RevealState;
  /** When the new sample is animated. */
  accentAtMs: number;
  /** Replaces the status text. */
  label?: string | null;
};

export function FindStudyChip({ chip, name, accentAtMs, label = null, ...props }: Props) {
  const { t } = useTranslation();
  const { step, samples, need, copies, added } = chip;
  const state = added ? props.state : 'still';
  const isRevealed = useRevealedAt(state, accentAtMs, soundUiTick);
  const pour = useFadeAt(state, accentAtMs, reveal.counterTick.ms);
  const pours = added && need !== null && samples >= 1 && samples <= need;

  const shown = isRevealed ? samples : Math.max(0, samples - 1);
  const copiesText = t('card.copies', { count: copies });
  const count = need === null ? copiesText : t('study.count', { samples: shown, need });
  const stateText = label ?? t(`study.find.chip.${chip.state}`);
  const spoken =
    need === null
      ? [name, stateText, copiesText]
      : [t('study.find.chip.a11y', { name, samples, need }), stateText];
  return (
    <View accessible aria-label={spoken.join(', ')} style={chipStyles.chip}>
      <View style={[chipStyles.line, styles.line]}>
        <FindChipLabel text={stateText} />
        <TickText numberOfLines={1} value={count} style={chipStyles.count} />
      </View>
      <StudyStrip
        step={step}
        samples={samples}
        need={need}
        pour={pours ? pour : null}
        style={styles.strip}
      />
    </View>
  );
}

const { height, extraGap, extraWidth } = findScreen.albumSeg;

const styles = StyleSheet.create({
  // There is no count beside it, and the text is long.
  line: { marginRight: 0 },
  strip: { height, marginRight: extraGap + extraWidth },
});
