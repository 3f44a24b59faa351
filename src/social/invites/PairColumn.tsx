import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import type { Look } from '@/contract/looks';
import { lookSquareMini } from '@/foundation/lookColors';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { LookPanel } from '@/looks/LookPanel';
import { LevelSquare } from '@/scanner/LevelSquare';
import { lookAloneColors } from '@/scanner/levelLook';
import { colors, lineHeight, type } from '@/tokens/palette';
import { invite, looksScreen } from '@/tokens/screens';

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
  column: { flex: 1, alignItems: 'center', gap: panelGap },
  condSlot: { alignSelf: 'stretch', marginTop: labelGap - panelGap },
  cond: { ...type.caption, color: colors.textBody, textAlign: 'center' },
});
