import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { Badge } from '@/contract/badges';
import { Heading } from '@/foundation/ui/Heading';
import { SheetModal } from '@/foundation/ui/SheetModal';
import { Text } from '@/foundation/ui/Text';
import { space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { BadgeSigil } from './BadgeSigil';
import { BadgeSteps } from './BadgeSteps';
import { hasModelSource } from './badgeCatalogue';
import { badgeDescription, badgeGradeLine, badgeProgressText, badgeTitle } from './badgeTexts';

type Props = { badge: Badge; onClose: () => void };

export function BadgeSheet({ badge, onClose }: Props) {
  const { t, i18n } = useTranslation();
  const { key, grade, maxGrade } = badge;
  const title = badgeTitle(t, key);
  const gradeLine = badgeGradeLine(t, badge);
  const description = badgeDescription(t, key);
  const progress = badgeProgressText(badge, i18n.language, t('common.kilometerAbbr'));
  return (
    <SheetModal visible title={title} ownTitle logName="badge" onDismiss={onClose}>
      {() => (
        <View style={styles.content}>
          <View style={styles.head}>
            <BadgeSigil badgeKey={key} context="sheet" grade={grade} maxGrade={maxGrade} />
            <View style={styles.names}>
              <Heading style={styles.title}>{title}</Heading>
              {gradeLine && <Text style={styles.caption}>{gradeLine}</Text>}
            </View>
          </View>
          {description !== '' && <Text style={styles.description}>{description}</Text>}
          {hasModelSource(key) && <Source badgeKey={key} />}
          <View style={styles.progress}>
            <BadgeSteps badge={badge} />
            {progress !== null && <Text style={styles.number}>{progress}</Text>}
          </View>
        </View>
      )}
    </SheetModal>
  );
}

function Source({ badgeKey }: { badgeKey: string }) {
  const { t } = useTranslation();
  return (
    <View>
      <Text style={styles.caption}>{t('badges.realWorld.model')}</Text>
      <Text style={styles.caption}>{t(`badges.source.${badgeKey}`, { defaultValue: '' })}</Text>
    </View>
  );
}

const styles = StyleSheet.create({
  content: { gap: space.md },
  head: { flexDirection: 'row', alignItems: 'center', gap: space.lg },
  names: { flex: 1, gap: space.xs },
  title: { ...type.title, color: colors.text },
  caption: { ...type.caption, color: colors.textMuted },
  description: { ...type.body, color: colors.textBody },
  progress: { gap: space.xs },
  number: { ...type.tag, fontVariant: ['tabular-nums'], color: colors.textMuted },
});
