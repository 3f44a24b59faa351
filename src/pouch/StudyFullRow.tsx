import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { defaultIconSize, fit, radius } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import { studyPlate, studyRow } from './studyPlate';

type Props = { count: number; open: boolean; onPress: () => void };

/** Collapsible row for all creatures that are fully studied. */
export const StudyFullRow = memo(function StudyFullRow({ count, open, onPress }: Props) {
  const { t } = useTranslation();
  const text = t('study.pouch.fullRow', { count });
  return (
    <Press label={text} aria-expanded={open} onPress={onPress}>
      <View style={styles.row}>
        <View style={styles.figure}>
          <Icon name="star" size={defaultIconSize} color={colors.text} />
        </View>
        <FitText style={styles.text} slotStyle={styles.words} minScale={fit.minScale.text}>
          {text}
        </FitText>
        <Icon
          name={open ? 'chevron-up' : 'chevron-down'}
          size={defaultIconSize}
          color={colors.textMuted}
        />
      </View>
    </Press>
  );
});

const { row } = study;

const styles = StyleSheet.create({
  row: { ...studyPlate, ...studyRow },
  figure: {
    width: row.figure,
    height: row.figure,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  words: { flex: 1 },
  text: { ...type.bodyStrong, color: colors.text },
});
