import type { ReactNode } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { fit, segStrip } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { albumScreen } from '@/tokens/screens';
import { FitText } from './FitText';
import { FitWrapText } from './FitWrapText';
import { coverPlate } from './plates';
import { Text } from './Text';
import { useFontScale } from './useFontScale';

export type BranchCoverState =
  | { kind: 'loading' }
  | { kind: 'error'; message: string }
  | {
      kind: 'ready';
      title: string;
      subline: string;
      value: string;
      unit: string;
      a11y: string;
      /** Shown below the subline. */
      strip?: ReactNode;
    };

/** The header plate of a list: its name and count, or why it is empty. */
export function BranchCover({ state }: { state: BranchCoverState }) {
  const { t } = useTranslation();
  if (state.kind === 'loading' || state.kind === 'error') {
    const message = state.kind === 'error' ? state.message : null;
    return (
      <View
        accessible
        aria-busy={message === null}
        aria-label={message ?? t('collection.loading')}
        style={[styles.plate, styles.muted]}
      >
        {message !== null && (
          <FitWrapText style={styles.message} slotStyle={styles.words} lines={2}>
            {message}
          </FitWrapText>
        )}
      </View>
    );
  }
  return <ReadyCover {...state} />;
}

const stripRoom = segStrip.height + albumScreen.row.lineGap;

function ReadyCover(props: Extract<BranchCoverState, { kind: 'ready' }>) {
  const { title, subline, value, unit, a11y, strip } = props;
  const scale = useFontScale();
  const free = cover.height - lineHeight.title * scale - (strip ? stripRoom : 0);
  const sublines = Math.max(1, Math.floor(free / (lineHeight.caption * scale)));
  // At a large font size, texts may shrink back to their default size.
  const minScale = fit.minScale.text / scale;
  return (
    <View accessible aria-label={a11y} style={[styles.plate, styles.ready]}>
      <View style={styles.words}>
        <FitText style={styles.title} minScale={minScale}>
          {title}
        </FitText>
        <FitText style={styles.subline} minScale={minScale} maxLines={sublines}>
          {subline}
        </FitText>
        {strip && <View style={styles.strip}>{strip}</View>}
      </View>
      <View style={styles.count}>
        <Text style={styles.value} numberOfLines={1}>
          {value}
        </Text>
        <Text style={styles.unit} numberOfLines={1}>
          {unit}
        </Text>
      </View>
    </View>
  );
}

const { cover } = albumScreen;

const styles = StyleSheet.create({
  plate: coverPlate,
  muted: { backgroundColor: colors.surfaceMuted },
  ready: { backgroundColor: colors.surface },
  message: { ...type.subtitle, color: colors.textMuted },
  words: { flex: 1 },
  title: { ...type.title, color: colors.text },
  subline: { ...type.caption, color: colors.textMuted },
  strip: { height: segStrip.height, marginTop: albumScreen.row.lineGap },
  count: { alignItems: 'flex-end' },
  value: { ...type.counterLg, color: colors.text },
  unit: { ...type.tab, color: colors.textMuted },
});
