import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { fit, screenBar, screenGutter, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { Heading } from './Heading';
import { RoundKey } from './RoundKey';

type Props = { title: string; safeTop: number; onBack: () => void };

/** The top bar of a screen with a back button. */
export const SubScreenHeader = memo(function SubScreenHeader({ title, safeTop, onBack }: Props) {
  const { t } = useTranslation();
  return (
    <View style={[styles.bar, { paddingTop: safeTop + screenBar.top }]}>
      <View style={styles.row}>
        <RoundKey icon="arrow-back" label={t('common.back')} onPress={onBack} />
        <Heading
          style={styles.titleText}
          maxFontScale={1}
          fit={{ minScale: fit.minScale.text }}
          slotStyle={styles.title}
        >
          {title}
        </Heading>
      </View>
    </View>
  );
});

const { height, bottomGap } = screenBar;

const styles = StyleSheet.create({
  bar: {
    backgroundColor: colors.bg,
    paddingHorizontal: screenGutter,
    paddingBottom: bottomGap,
  },
  row: { flexDirection: 'row', alignItems: 'center', height, gap: space.md },
  title: { flex: 1 },
  titleText: { ...type.title, color: colors.text },
});
