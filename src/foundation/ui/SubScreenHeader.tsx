import Ionicons from '@expo/vector-icons/Ionicons';
import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { Pressable, StyleSheet, View } from 'react-native';
import { fit, mapDock, screenGutter, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { cardScreen } from '@/tokens/screens';
import { FitText } from './FitText';

type Props = { title: string; safeTop: number; onBack: () => void };

/** The top bar of a screen opened from another. */
export const SubScreenHeader = memo(function SubScreenHeader({ title, safeTop, onBack }: Props) {
  const { t } = useTranslation();
  return (
    <View style={[styles.bar, { paddingTop: safeTop + cardScreen.bar.top }]}>
      <View style={styles.row}>
        <Pressable
          role="button"
          aria-label={t('common.back')}
          onPress={onBack}
          style={({ pressed }) => [styles.back, pressed && styles.backPressed]}
        >
          <Ionicons name="arrow-back" size={mapDock.icon} color={colors.text} />
        </Pressable>
        <View role="heading" accessible aria-label={title} style={styles.title}>
          <FitText style={styles.titleText} minScale={fit.minScale.text} maxFontScale={1}>
            {title}
          </FitText>
        </View>
      </View>
    </View>
  );
});

const { height, bottomGap } = cardScreen.bar;

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.bg,
    paddingHorizontal: screenGutter,
    paddingBottom: bottomGap,
  },
  row: { flexDirection: 'row', alignItems: 'center', height, gap: space.md },
  back: {
    width: height,
    height,
    borderRadius: height / 2,
    alignItems: 'center',
    justifyContent: 'center',
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  backPressed: { backgroundColor: colors.surfaceHigh },
  title: { flex: 1 },
  titleText: { ...type.title, color: colors.text },
});
