import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { soundUiTick } from '@/foundation/sounds';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { openExternalUrl } from '@/journal/externalUrlActions';
import { screenGutter } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { dataSourcesScreen } from '@/tokens/screens';
import { DATA_SOURCES } from './dataSources';
import { SourcePlate } from './SourcePlate';

export function DataSourcesScreen() {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <Screen title={t('dataSources.title')}>
      <FadingScroll
        {...useDeadDragDiag('data-sources')}
        showsVerticalScrollIndicator={false}
        contentContainerStyle={[styles.content, { paddingBottom: bottom + bottomGap }]}
      >
        <Text style={styles.intro}>{t('dataSources.intro')}</Text>
        <View style={styles.plates}>
          {DATA_SOURCES.map((entry) => (
            <SourcePlate key={entry.key} entry={entry} onOpenUrl={openLicence} />
          ))}
        </View>
        <Text style={styles.note}>{t('dataSources.note')}</Text>
      </FadingScroll>
    </Screen>
  );
}

function openLicence(url: string): void {
  soundUiTick();
  void openExternalUrl(url);
}

const { contentTop, introGap, noteGap, bottomGap, plate } = dataSourcesScreen;

const styles = StyleSheet.create({
  content: { paddingTop: contentTop, paddingHorizontal: screenGutter },
  intro: { ...type.body, color: colors.textBody },
  plates: { gap: plate.gap, marginTop: introGap },
  note: { ...type.caption, marginTop: noteGap, color: colors.textMuted },
});
