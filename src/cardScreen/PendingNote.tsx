import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import type { CardDetailPending } from './cardDetailPending';

export function PendingNote({ pending }: { pending: CardDetailPending }) {
  const { t } = useTranslation();
  const { bodyKey, readyKey, readyTime } = pending;
  return (
    <View style={styles.note}>
      <Text style={styles.body}>{t(bodyKey)}</Text>
      {readyKey && <Text style={styles.ready}>{t(readyKey, { time: readyTime })}</Text>}
    </View>
  );
}

const styles = StyleSheet.create({
  note: { gap: space.xs },
  body: { ...type.body, color: colors.textBody },
  ready: { ...type.readoutSm, color: colors.textMuted },
});
