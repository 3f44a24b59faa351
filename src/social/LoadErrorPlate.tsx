import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useAnnouncement } from '@/foundation/announce';
import { Icon } from '@/foundation/ui/Icon';
import { Text } from '@/foundation/ui/Text';
import { TextButton } from '@/foundation/ui/TextButton';
import { radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { sheets } from '@/tokens/screens';

type Props = { height: number; onRetry: () => void };

/** Error message with the height of the content that failed to load. */
export function LoadErrorPlate({ height, onRetry }: Props) {
  const { t } = useTranslation();
  const text = t('gifts.sheet.loadError');
  useAnnouncement(text);
  return (
    <View style={[styles.plate, { height }]}>
      <View style={styles.words}>
        <Icon name="cloud-offline-outline" size={sheets.icon.more} color={colors.textMuted} />
        <Text style={styles.text} numberOfLines={2}>
          {text}
        </Text>
      </View>
      <TextButton label={t('profile.retry')} style={styles.key} onPress={onRetry} />
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    flexShrink: 1,
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.sm,
    paddingHorizontal: space.lg,
    borderRadius: radius.lg,
    backgroundColor: colors.surfaceMuted,
  },
  words: { flexDirection: 'row', alignItems: 'center', gap: space.sm },
  text: { ...type.body, flexShrink: 1, color: colors.textBody },
  key: { alignSelf: 'center', paddingHorizontal: space.lg },
});
