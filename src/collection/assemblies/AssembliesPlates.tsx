import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { coverPlate } from '@/collection/plates';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { emptyStateIconSize, fit, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/** The number of unfinished creatures, and how to complete them. */
export const AssembliesCover = memo(function AssembliesCover({ total }: { total: number }) {
  const { t } = useTranslation();
  const about = t(total > 0 ? 'assemblies.about' : 'assemblies.partsLabel');
  const said = `${t('assemblies.title')}: ${total}`;
  return (
    <View accessible aria-label={total > 0 ? `${said}. ${about}` : said} style={styles.cover}>
      <Text style={styles.total}>{total}</Text>
      <FitWrapText
        style={styles.about}
        lines={aboutLines}
        minScale={fit.minScale.text}
        slotStyle={styles.aboutSlot}
      >
        {about}
      </FitWrapText>
    </View>
  );
});

/** Explains assemblies to players who have not started one. */
export const AssembliesEmptyPlate = memo(function AssembliesEmptyPlate() {
  const { t } = useTranslation();
  return (
    <View style={styles.empty}>
      <Icon name="extension-puzzle-outline" size={emptyStateIconSize} color={colors.textMuted} />
      <Text style={styles.emptyText}>{t('assemblies.empty')}</Text>
    </View>
  );
});

const aboutLines = 2;

const styles = StyleSheet.create({
  cover: {
    ...coverPlate,
    backgroundColor: colors.surface,
  },
  total: { ...type.counterLg, color: colors.text },
  about: { ...type.caption, color: colors.textMuted },
  aboutSlot: { flex: 1 },
  empty: {
    alignItems: 'center',
    gap: space.md,
    padding: space.xl,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
  },
  emptyText: { ...type.caption, color: colors.textMuted, textAlign: 'center' },
});
