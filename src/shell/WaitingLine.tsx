import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FadeIn } from '@/foundation/ui/FadeIn';
import { Text } from '@/foundation/ui/Text';
import { duration } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/**
 * Loading text for a screen. Appears with a delay, so that it does not flash during a short wait.
 */
export function WaitingLine() {
  const { t } = useTranslation();
  return (
    <View style={styles.ground}>
      <FadeIn delay={duration.slow} ms={duration.fast}>
        <Text style={styles.line}>{t('auth.hydrating')}</Text>
      </FadeIn>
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
