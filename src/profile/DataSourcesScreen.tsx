import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { soundUiTick } from '@/foundation/sounds';
import { useDeadDragDiag } from '@/foundation/touchDiag';
import { FadingScroll } from '@/foundation/ui/FadingScroll';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Screen } from '@/foundation/ui/Screen';
import { Text } from '@/foundation/ui/Text';
import { optionalLabel } from '@/i18n/optionalLabel';
import { markSlot, splitAtSlot } from '@/i18n/slotMark';
import { openExternalUrl } from '@/journal/externalUrlActions';
import { radius, screenGutter } from '@/tokens/layout';
import { colors, font, type } from '@/tokens/palette';
import { dataSourcesScreen } from '@/tokens/screens';
import { DATA_SOURCES, type DataSource } from './dataSources';

export function DataSourcesScreen() {
  const { t } = useTranslation();
  const { bottom } = useSafeAreaInsets();
  return (
    <Screen title={t('dataSources.title')}>
      <FadingScroll
        {...useDeadDragDiag('data-sources')}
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

type Props = { entry: DataSource; onOpenUrl: (url: string) => void };

/** One data source. A press opens its licence, if there is a link. */
function SourcePlate({ entry, onOpenUrl }: Props) {
  const { t } = useTranslation();
  const { key, license, url } = entry;
  const texts = `dataSources.${key}` as const;
  const title = t(`${texts}.title`);
  const { before, value, after } = splitAtSlot(
    t(`${texts}.body`, license ? { license: markSlot(license) } : {}),
  );
  const modified = optionalLabel(t, `${texts}.modified`);
  const citation = optionalLabel(t, `${texts}.citation`);
  const content = (
    <>
      <View style={styles.head}>
        <Text style={styles.title}>{title}</Text>
        {url && <Icon name="open-outline" size={plate.linkIcon} color={colors.textMuted} />}
      </View>
      <Text style={styles.body}>
        {before}
        {value !== '' && <Text style={styles.license}>{value}</Text>}
        {after}
      </Text>
      {modified && <Text style={styles.body}>{modified}</Text>}
      {citation && (
        <Text selectable style={styles.citation}>
          {citation}
        </Text>
      )}
    </>
  );
  const said = [`${title}.`, `${before}${value}${after}`, modified, citation]
    .filter(Boolean)
    .join(' ');
  if (!url || !license) {
    return (
      <View accessible aria-label={said} style={styles.plate}>
        {content}
      </View>
    );
  }
  return (
    <Press
      role="link"
      label={`${said} ${t('dataSources.linkA11y', { name: license })}`}
      lightens
      style={styles.plate}
      onPress={() => onOpenUrl(url)}
    >
      {content}
    </Press>
  );
}

const styles = StyleSheet.create({
  content: { paddingTop: contentTop, paddingHorizontal: screenGutter },
  intro: { ...type.body, color: colors.textBody },
  plates: { gap: plate.gap, marginTop: introGap },
  note: { ...type.caption, marginTop: noteGap, color: colors.textMuted },
  plate: {
    gap: plate.lineGap,
    padding: plate.pad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  head: { flexDirection: 'row', gap: plate.gap },
  title: { ...type.bodyStrong, flex: 1, color: colors.text },
  body: { ...type.caption, color: colors.textMuted },
  license: { fontFamily: font.bold, color: colors.text },
  citation: { ...type.attribution, color: colors.textDim },
});
