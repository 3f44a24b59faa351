import { useMemo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { serverNowMs } from '@/api/serverClock';
import { TermLabel } from '@/cards/TermLabel';
import type { LowTide } from '@/contract/mapPoints';
import { Text } from '@/foundation/ui/Text';
import { useLang } from '@/i18n/localeStore';
import { radius, sheetChipHeight, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import {
  type LowTideReadout,
  lowTideReadout,
  readoutSegments,
  refreshText,
} from './lowTideReadout';

type Props = { lowTide: LowTide | null; depleted: boolean; fontScale: number };

/** A larger font size needs more lines for the same sentence. */
const linesFor = (fontScale: number) => Math.ceil(2 * fontScale);

export function LowTideBlock({ lowTide, depleted, fontScale }: Props) {
  const { t } = useTranslation();
  const lang = useLang();
  const readout = useMemo(
    () => lowTideReadout(lowTide, depleted, lang, serverNowMs()),
    [lowTide, depleted, lang],
  );
  if (!readout) return null;
  const lines = linesFor(fontScale);
  return (
    <View style={styles.block}>
      <View style={styles.chip}>
        <TermLabel
          label={t('pointRefresh.lowTide.badge.labelCaps')}
          glossaryKey="pointRefresh.lowTide"
          textStyle={styles.chipText}
          numberOfLines={1}
        />
      </View>
      <View style={{ height: lines * lineHeight.caption * fontScale }}>
        <LowTideReadoutLine readout={readout} lines={lines} />
      </View>
    </View>
  );
}

type LineProps = { readout: LowTideReadout; lines: number };

export function LowTideReadoutLine({ readout, lines }: LineProps) {
  const { t } = useTranslation();
  if ('sentence' in readout) {
    const segments = readoutSegments(t, readout.sentence);
    return (
      <Text
        style={styles.text}
        numberOfLines={lines}
        aria-label={segments.map(({ text }) => text).join('')}
      >
        {segments.map(({ text, measured }, index) =>
          measured ? (
            // biome-ignore lint/suspicious/noArrayIndexKey: parts of a sentence never change places
            <Text key={index} style={styles.measured}>
              {text}
            </Text>
          ) : (
            text
          ),
        )}
      </Text>
    );
  }
  const label = t(readout.labelKey);
  const value = readout.readout && refreshText(t, readout.readout);
  return (
    <View accessible aria-label={[label, value].filter(Boolean).join(', ')} style={styles.row}>
      <Text style={[styles.text, styles.label]} numberOfLines={1}>
        {label}
      </Text>
      {value && (
        <Text style={styles.measured} numberOfLines={1}>
          {value}
        </Text>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  block: { marginVertical: space.md, gap: space.xs },
  chip: {
    height: sheetChipHeight,
    alignSelf: 'flex-start',
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  chipText: { ...type.micro, color: colors.textMuted },
  text: { ...type.caption, color: colors.textMuted },
  measured: { ...type.readoutSm, lineHeight: lineHeight.caption, color: colors.textMuted },
  row: { flexDirection: 'row', justifyContent: 'space-between', gap: space.md },
  label: { flexShrink: 1 },
});
