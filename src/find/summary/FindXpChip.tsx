import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { fit, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { findScreen } from '@/tokens/screens';

const fitted = { minScale: fit.minScale.text, maxFontScale: findScreen.maxFontScale };

export function FindXpChip({ gained }: { gained: number }) {
  const { t } = useTranslation();
  const value = t('celebrate.find.xpValue', { count: gained });
  const unit = t('celebrate.find.xpUnit');
  return (
    <View accessible aria-label={`${value} ${unit}`} style={styles.chip}>
      <FitText {...fitted} style={styles.value}>
        {value}
      </FitText>
      <FitText {...fitted} style={styles.unit}>
        {unit}
      </FitText>
    </View>
  );
}

const styles = StyleSheet.create({
  chip: {
    flex: 1,
    justifyContent: 'center',
    paddingHorizontal: space.sm,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  value: { ...type.counter, color: colors.text, textAlign: 'center' },
  unit: { ...type.tab, color: colors.textMuted, textAlign: 'center' },
});
