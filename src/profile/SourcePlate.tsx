import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { Icon } from '@/foundation/ui/Icon';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { optionalLabel } from '@/i18n/optionalLabel';
import { markSlot, splitAtSlot } from '@/i18n/slotMark';
import { radius } from '@/tokens/layout';
import { colors, font, type } from '@/tokens/palette';
import { dataSourcesScreen } from '@/tokens/screens';
import type { DataSource } from './dataSources';

type Props = { entry: DataSource; onOpenUrl: (url: string) => void };

/** One data source. A press opens its licence, if there is a link. */
export const SourcePlate = memo(function SourcePlate({ entry, onOpenUrl }: Props) {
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
      style={(pressed) => [styles.plate, pressed && styles.pressed]}
      onPress={() => onOpenUrl(url)}
    >
      {content}
    </Press>
  );
});

const { plate } = dataSourcesScreen;

const styles = StyleSheet.create({
  plate: {
    gap: plate.lineGap,
    padding: plate.pad,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  pressed: { backgroundColor: colors.surfaceHigh },
  head: { flexDirection: 'row', gap: plate.gap },
  title: { ...type.bodyStrong, flex: 1, color: colors.text },
  body: { ...type.caption, color: colors.textMuted },
  license: { fontFamily: font.bold, color: colors.text },
  citation: { ...type.attribution, color: colors.textDim },
});
