import { useEffect, useRef } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { fadeTo, play } from '@/foundation/ui/motion';
import { Text } from '@/foundation/ui/Text';
import { duration } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';

/**
 * Loading text for a screen. Appears with a delay, so that it does not flash during a short wait.
 */
export function WaitingLine() {
  const { t } = useTranslation();
  const opacity = useRef(new Animated.Value(0)).current;
  useEffect(() => {
    return play(fadeTo(opacity, 1, { delay: duration.slow, dur: duration.fast }));
  }, [opacity]);
  return (
    <View style={styles.ground}>
      <Animated.View style={{ opacity }}>
        <Text style={styles.line}>{t('auth.hydrating')}</Text>
      </Animated.View>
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
