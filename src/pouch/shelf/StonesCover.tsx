import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { PouchSummary } from '@/contract/pouch';
import { BranchCover } from '@/foundation/ui/BranchCover';
import { FitText } from '@/foundation/ui/FitText';
import { FitWrapText } from '@/foundation/ui/FitWrapText';
import { MaterialIcon } from '@/foundation/ui/MaterialIcon';
import { Press } from '@/foundation/ui/Press';
import { coverPlate, rowSquare } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { defaultIconSize, headPlate, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';

type Props = {
  /** Null until loaded. */
  pouch: PouchSummary | null;
  failed: boolean;
  status: string;
  count: string;
  onPress: () => void;
};

/** Opens the pouch from the shelves, and shows how full it is. */
export const StonesCover = memo(function StonesCover(props: Props) {
  const { pouch, failed, status, count, onPress } = props;
  const { t } = useTranslation();
  const scale = useFontScale();
  if (!pouch) {
    return (
      <BranchCover
        state={failed ? { kind: 'error', message: t('home.shelf.error') } : { kind: 'loading' }}
      />
    );
  }
  const title = t('home.tray.title');
  return (
    <Press label={[title, status, count].join(', ')} onPress={onPress}>
      <View style={styles.cover}>
        <View style={styles.tile}>
          <MaterialIcon name="sack" size={defaultIconSize} color={colors.text} />
        </View>
        <View style={styles.words}>
          <FitText style={styles.title}>{title}</FitText>
          <FitWrapText
            style={styles.status}
            lines={2}
            height={height - space.sm - lineHeight.title * scale}
          >
            {status}
          </FitWrapText>
        </View>
        <Text style={styles.count} numberOfLines={1}>
          {count}
        </Text>
      </View>
    </Press>
  );
});

const { height } = headPlate;

const styles = StyleSheet.create({
  cover: {
    ...coverPlate,
    backgroundColor: colors.surface,
  },
  tile: {
    ...rowSquare,
    backgroundColor: colors.surfaceMuted,
  },
  words: { flex: 1 },
  title: { ...type.title, color: colors.text },
  status: { ...type.caption, color: colors.textMuted },
  count: { ...type.counterLg, color: colors.text },
});
