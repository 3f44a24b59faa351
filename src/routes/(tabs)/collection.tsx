import { useTranslation } from 'react-i18next';
import { StyleSheet, Text } from 'react-native';
import { SafeAreaView } from 'react-native-safe-area-context';
import { screenGutter } from '@/foundation/tokens/layout';
import { colors, type } from '@/foundation/tokens/palette';
import { useAlbumOpenedKitEvent } from '@/guidance/useAlbumOpenedKitEvent';

export default function CollectionRoute() {
  const { t } = useTranslation();
  useAlbumOpenedKitEvent();
  return (
    <SafeAreaView style={styles.screen}>
      <Text role="heading" style={styles.title}>
        {t('tabs.collection')}
      </Text>
    </SafeAreaView>
  );
}

const styles = StyleSheet.create({
  screen: { flex: 1, paddingHorizontal: screenGutter },
  title: { ...type.display, color: colors.text },
});
