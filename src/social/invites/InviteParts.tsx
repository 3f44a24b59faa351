import { memo, useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { Look } from '@/contract/looks';
import { lookSquareMini } from '@/foundation/lookColors';
import { soundUiTick } from '@/foundation/sounds';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookPanel } from '@/looks/LookPanel';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { fit, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { invite, looksScreen } from '@/tokens/screens';

const { countGap, countIcon } = invite;

/**
 * How many friends have joined by the player's invite. The space is reserved even if there are
 * none.
 */
export function JoinedRow({ count }: { count: number }) {
  const { t } = useTranslation();
  const height = lineHeight.subtitle * useFontScale();
  const last = useRef(count);
  useEffect(() => {
    if (count > last.current) soundUiTick();
    last.current = count;
  }, [count]);
  return (
    <View style={[styles.row, { height }]}>
      {count > 0 && (
        <>
          <Icon name="people" size={countIcon} color={colors.textMuted} />
          <TickText
            value={t('invite.screen.joined', { count })}
            style={styles.text}
            containerStyle={styles.words}
            fitMinScale={fit.minScale.text}
          />
        </>
      )}
    </View>
  );
}

type Props = {
  /** Null while there is no look to show. */
  look: Look | null;
  cond: string;
  a11y: string;
};

const { labelGap, condLines, nestIcon } = invite.pair;
const { panelGap, panelHeight } = looksScreen.hero;
const nest = { name: 'gift-outline', size: nestIcon } as const;

/** The reward for one side of an invite, and its condition. */
export const PairColumn = memo(function PairColumn({ look, cond, a11y }: Props) {
  const paint = look && lookAloneColors(look);
  const height = condLines * lineHeight.caption * useFontScale();
  return (
    <View accessible aria-label={a11y} style={styles.column}>
      <LevelSquare
        size="pair"
        scanner={null}
        look={paint ?? undefined}
        nest={!paint}
        nestIcon={nest}
      />
      <LookPanel body={paint?.body ?? null} width={lookSquareMini.pair.side} height={panelHeight} />
      <View style={[styles.condSlot, { height }]}>
        <FitWrapText style={styles.cond} lines={condLines} height={height}>
          {cond}
        </FitWrapText>
      </View>
    </View>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.sm,
    marginTop: countGap,
  },
  words: { flexShrink: 1 },
  text: { ...type.caption, color: colors.textBody, fontVariant: ['tabular-nums'] },
  column: { flex: 1, alignItems: 'center', gap: panelGap },
  condSlot: { alignSelf: 'stretch', marginTop: labelGap - panelGap },
  cond: { ...type.caption, color: colors.textBody, textAlign: 'center' },
});
