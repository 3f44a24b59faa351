import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Text } from '@/foundation/ui/Text';
import { useScrollIntoViewAt } from '@/reveal/useScrollIntoViewAt';
import { eventScreen, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { homeCall } from '@/tokens/screens';
import type { StoneFace } from './stoneResult';
import { STONE_QUIET_LINES } from './stoneSize';
import { useLiveReveal } from './useCrustRequest';

/** The text under a closed stone. */
export const StoneBeforeLines = ({ first, second }: { first: string; second: string }) => (
  <View style={styles.before}>
    <FitWrapText style={styles.first} lines={2}>
      {first}
    </FitWrapText>
    <FitText style={styles.caption}>{second}</FitText>
  </View>
);

/** The stone's content as text. `s` is the font scale. */
export function StoneResultLines({ face, s }: { face: StoneFace; s: number }) {
  return (
    <View style={styles.result}>
      {/* Hidden, because the stone above has the same label. */}
      <View aria-hidden style={[styles.line, { height: lineHeight.title * s }]}>
        <FitText style={styles.title}>{face.title}</FitText>
      </View>
      <View style={[styles.line, { height: lineHeight.readoutSm * s }]}>
        <Text style={styles.scientific} numberOfLines={1}>
          {face.scientific}
        </Text>
      </View>
      <View style={[styles.line, { height: lineHeight.caption * s }]}>
        <FitText style={styles.caption}>{face.note}</FitText>
      </View>
    </View>
  );
}

type QuietProps = { text: string | null; height: number; live: boolean };

/** An additional, muted line of text. */
export function StoneQuietLine({ text, height, live }: QuietProps) {
  const view = useScrollIntoViewAt(
    useLiveReveal(live),
    text === null ? null : homeCall.reveal.rowDelayMs,
    reveal.summaryRows.inMs,
    true,
  );
  return (
    <View style={[styles.quiet, { height }]}>
      {text !== null && (
        <Text ref={view} style={styles.caption} numberOfLines={STONE_QUIET_LINES}>
          {text}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  before: { flex: 1, justifyContent: 'center', gap: space.xs },
  first: { ...type.subtitle, color: colors.textBody, textAlign: 'center' },
  result: { gap: space.xs },
  line: { justifyContent: 'center' },
  title: { ...type.title, color: colors.text, textAlign: 'center' },
  scientific: { ...type.readoutSm, color: colors.textMuted, textAlign: 'center' },
  caption: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
  quiet: { marginTop: eventScreen.quietGap },
});
