import { useTranslation } from 'react-i18next';
import { StyleSheet, Text, View } from 'react-native';
import { colors, type } from '@/foundation/tokens/palette';

/** Stands where a screen will be in a moment. */
export function WaitingLine() {
  const { t } = useTranslation();
  return (
    <View style={styles.ground}>
      <Text style={styles.line}>{t('auth.hydrating')}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  ground: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.bg,
  },
  line: { ...type.micro, color: colors.textDim },
});
