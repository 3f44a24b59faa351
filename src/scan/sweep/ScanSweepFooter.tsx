import { memo, useMemo } from 'react';
import { Animated, StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { fit, space, stroke } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import {
  captureBracketArm,
  sweepFooterAnswerGap,
  sweepFooterAnswerHeight,
  sweepFooterAnswerSize,
  sweepFooterPad,
  sweepFooterRowHeight,
  sweepKnownBracketWidth,
  sweepSummaryHeight,
} from '@/tokens/sweep';
import { sweepCreditSlot } from './sweepLayout';

type FooterProps = {
  epoch: string | null;
  /** "LABEL · value". */
  rock: string | null;
  setting: string | null;
  /** True if label and value need two lines each. */
  rockWraps: boolean;
  /** Appended to both values if the player has swept the layer before. */
  known: string | null;
  /** Label of the bracket beside the lines, for a known layer. */
  bracket: string | null;
};

/** The text below the picture. Each line appears with its layer. */
export const ScanSweepFooter = memo(function ScanSweepFooter(props: FooterProps) {
  const { epoch, rock, setting, rockWraps, known, bracket } = props;
  const support = { rows: rockWraps ? 2 : 1, known };
  return (
    <View style={styles.footer}>
      {bracket !== null && <KnownBracket label={bracket} />}
      <View style={styles.answer}>
        {epoch !== null && (
          <FitText
            style={styles.epoch}
            minScale={fit.minScale.chip}
            maxFontScale={1}
            fallback={labelled(epoch).value}
          >
            {epoch}
          </FitText>
        )}
      </View>
      <View style={styles.supports}>
        <Support line={rock} {...support} />
        <Support line={setting} {...support} />
      </View>
    </View>
  );
});

const separator = ' · ';

function labelled(line: string): { label: string; value: string } {
  const cut = line.indexOf(separator);
  return cut > 0
    ? { label: line.slice(0, cut), value: line.slice(cut + separator.length) }
    : { label: '', value: line };
}

function Support({
  line,
  rows,
  known,
}: {
  line: string | null;
  rows: number;
  known: string | null;
}) {
  const { label, value } = labelled(line ?? '');
  return (
    <View style={[styles.support, { height: rows * sweepFooterRowHeight }]}>
      {label !== '' && (
        <Text fixed style={styles.label}>
          {label}
          {separator}
        </Text>
      )}
      {value !== '' && (
        <Text fixed numberOfLines={rows} ellipsizeMode="clip" style={styles.value}>
          {known === null ? value : value + separator + known}
        </Text>
      )}
    </View>
  );
}

/** Marks a layer that an earlier scan has built. */
function KnownBracket({ label }: { label: string }) {
  return (
    <View style={styles.bracket}>
      <View style={[styles.arm, styles.upperArm]} />
      <View style={[styles.arm, styles.lowerArm]} />
      <View style={styles.bracketLabel}>
        <Text fixed numberOfLines={1} style={styles.bracketText}>
          {label}
        </Text>
      </View>
    </View>
  );
}

export const ScanSweepCredit = memo(function ScanSweepCredit({ text }: { text: string | null }) {
  return (
    <View style={styles.credit}>
      <Text fixed numberOfLines={1} style={styles.creditText}>
        {text ?? ''}
      </Text>
    </View>
  );
});

type CorridorProps = {
  height: number;
  summary: string | null;
  reveal: Animated.Value;
  /** How far the row of candidates is visible, which uses the same slot. */
  drum: Animated.Value;
};

/** Text between the name and the pad: what the data does not contain. */
export const ScanSweepCorridor = memo(function ScanSweepCorridor(props: CorridorProps) {
  const { height, summary, reveal, drum } = props;
  const opacity = useMemo(
    () => Animated.multiply(reveal, Animated.subtract(1, drum)),
    [reveal, drum],
  );
  if (height <= 0) return null;
  return (
    <View style={[styles.corridor, { height }]}>
      <Animated.View style={[styles.summary, { opacity }]}>
        <Text fixed numberOfLines={2} style={styles.summaryText}>
          {summary ?? ''}
        </Text>
      </Animated.View>
    </View>
  );
});

const armLength = space.xs;
const bracketLabelLength = 90;

const styles = StyleSheet.create({
  footer: {
    ...StyleSheet.absoluteFill,
    padding: sweepFooterPad,
    paddingLeft: sweepFooterPad + sweepKnownBracketWidth,
  },
  answer: { height: sweepFooterAnswerHeight, justifyContent: 'center' },
  epoch: {
    ...type.title,
    fontSize: sweepFooterAnswerSize,
    lineHeight: sweepFooterAnswerHeight,
    color: colors.text,
  },
  supports: { marginTop: sweepFooterAnswerGap },
  support: { flexDirection: 'row', overflow: 'hidden' },
  label: { ...type.micro, lineHeight: sweepFooterRowHeight, color: colors.textDim },
  value: { ...type.body, flex: 1, lineHeight: sweepFooterRowHeight, color: colors.textDim },
  bracket: {
    position: 'absolute',
    left: sweepFooterPad,
    top: sweepFooterPad,
    bottom: sweepFooterPad,
    width: sweepKnownBracketWidth,
    borderLeftWidth: stroke.hair,
    borderLeftColor: colors.hairline,
    pointerEvents: 'none',
  },
  arm: {
    position: 'absolute',
    left: 0,
    width: armLength,
    height: stroke.hair,
    backgroundColor: colors.hairline,
  },
  upperArm: { top: 0 },
  lowerArm: { bottom: 0 },
  bracketLabel: {
    position: 'absolute',
    // The label is rotated, so its line fits between the bracket and the text.
    left: lineHeight.micro - stroke.hair,
    top: space.sm,
    width: bracketLabelLength,
    transformOrigin: 'top left',
    transform: [{ rotate: '90deg' }],
  },
  bracketText: { ...type.micro, color: colors.textDim },
  credit: {
    height: sweepCreditSlot,
    justifyContent: 'flex-end',
    // Space for the lower brackets of the frame, which are a little outside at first.
    paddingHorizontal: captureBracketArm,
    pointerEvents: 'none',
  },
  creditText: { ...type.attribution, color: colors.textDim, textAlign: 'right' },
  corridor: { justifyContent: 'flex-end', pointerEvents: 'none' },
  summary: { minHeight: sweepSummaryHeight, marginVertical: space.xs, alignItems: 'center' },
  summaryText: { ...type.micro, color: colors.textDim, textAlign: 'center' },
});
