import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Entrance } from '@/reveal/Entrance';
import { FactWords } from '@/study/FactWords';
import { studyFactHeight } from '@/study/studyRules';
import { useLiveReveal } from '@/study/useLiveReveal';
import { duration } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { study } from '@/tokens/screens';

type Props = {
  text: string;
  /** The source of the fact. */
  source: string | null;
  /** There is no fact to show. */
  muted: boolean;
  live: boolean;
  /** The font scale. */
  s: number;
  /** Set only if there is a shorter text. */
  onOverflow?: () => void;
};

const { factDelayMs, factRise } = study.scene;

/** The fact that the new star reveals. */
export const StudyFactLines = memo(function StudyFactLines(props: Props) {
  const { text, source, muted, live, s, onOverflow } = props;
  return (
    <Entrance
      state={useLiveReveal(live)}
      delayMs={factDelayMs}
      inMs={duration.base}
      rise={factRise}
      style={styles.block}
    >
      <View style={{ height: studyFactHeight(s) }}>
        <FactWords text={text} style={muted ? styles.none : styles.fact} onOverflow={onOverflow} />
      </View>
      {source !== null && <FitText style={styles.source}>{source}</FitText>}
    </Entrance>
  );
});

const centred = { textAlign: 'center' as const };

const styles = StyleSheet.create({
  block: { flex: 1, justifyContent: 'space-between' },
  fact: { ...centred, color: colors.text },
  none: { ...centred, color: colors.textMuted },
  source: { ...type.caption, ...centred, color: colors.textDim },
});
