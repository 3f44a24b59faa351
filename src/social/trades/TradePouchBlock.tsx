import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { radius, settingsRow, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { sheets, trades } from '@/tokens/screens';
import { TextPill } from '../TextPill';

type Props = {
  /** Number of pairs on offer; null while trading is not available. */
  pairs: number | null;
  onPress: () => void;
};

const { blockHeight, blockIcon } = trades.pouch;

/** Opens the trades from the pouch. */
export const TradePouchBlock = memo(function TradePouchBlock({ pairs, onPress }: Props) {
  const { t } = useTranslation();
  const label = t('trades.pouch.block');
  const count = pairs ? t('trades.pouch.pairs', { count: pairs }) : null;
  return (
    <Press
      label={count ? `${label}, ${count}` : label}
      style={(pressed) => [styles.row, pressed && styles.pressed]}
      onPress={onPress}
    >
      <Icon name="swap-horizontal" size={blockIcon} color={colors.text} />
      <FitText style={styles.label} slotStyle={styles.labelSlot}>
        {label}
      </FitText>
      {count && <TextPill>{count}</TextPill>}
      <Icon name="chevron-forward" size={sheets.icon.more} color={colors.textMuted} />
    </Press>
  );
});

const styles = StyleSheet.create({
  row: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.sm,
    height: blockHeight,
    paddingHorizontal: settingsRow.padX,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
  labelSlot: { flex: 1, marginLeft: space.xs },
  label: { ...type.bodyStrong, color: colors.text },
});
