import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { MeAnswer } from '@/contract/account';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import type { IconName } from '@/foundation/ui/iconNames';
import { Press } from '@/foundation/ui/Press';
import { SharedFontSize } from '@/foundation/ui/SharedFontSize';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { radius, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { profileScreen } from '@/tokens/screens';

type Props = {
  /** Null until loaded. */
  found: MeAnswer['progress']['collection'] | null;
  failed: boolean;
  onRetry: () => void;
};

const { stats } = profileScreen;
const flagSize = 16;

export function ProfileStatsRow({ found, failed, onRetry }: Props) {
  const { t } = useTranslation();
  const scale = useFontScale();
  const height = { height: Math.max(stats.height, (lineHeight.counter + lineHeight.tab) * scale) };
  if (failed) return <StatsError height={height} onRetry={onRetry} />;
  const firsts = found?.firstFound;
  return (
    <View style={[styles.row, height]}>
      <SharedFontSize>
        <Chip label={t('profile.counterCards')} value={found?.totals.cards} />
        <Chip label={t('profile.counterSites')} value={found?.sites.total} />
        {(!found || typeof firsts === 'number') && (
          <Chip
            label={t('profile.counterFirsts')}
            value={firsts}
            icon="flag"
            said={
              typeof firsts === 'number' ? t('firstFinder.profile.openedTile', { n: firsts }) : null
            }
          />
        )}
        <Chip label={t('profile.counterSamples')} value={found?.samples} />
      </SharedFontSize>
    </View>
  );
}

type ChipProps = {
  label: string;
  value: number | null | undefined;
  icon?: IconName;
  said?: string | null;
};

function Chip({ label, value, icon, said = null }: ChipProps) {
  const { t } = useTranslation();
  const text = value == null ? t('card.noValue') : String(value);
  return (
    <View style={styles.chip} accessible role="img" aria-label={said ?? `${label}: ${text}`}>
      <View style={styles.value}>
        {icon && <Icon name={icon} size={flagSize} color={colors.textMuted} />}
        <FitText
          style={[styles.number, value == null && styles.noValue]}
          slotStyle={styles.numberSlot}
        >
          {text}
        </FitText>
      </View>
      <FitText style={styles.label} slotStyle={styles.labelSlot}>
        {label}
      </FitText>
    </View>
  );
}

function StatsError({ height, onRetry }: { height: { height: number }; onRetry: () => void }) {
  const { t } = useTranslation();
  return (
    <View style={[styles.error, height]}>
      <Icon name="cloud-offline-outline" size={stats.errorIcon} color={colors.textMuted} />
      <Text style={styles.errorText} numberOfLines={2}>
        {t('profile.statsError')}
      </Text>
      <Press label={t('profile.retry')} drawnHeight={lineHeight.buttonSm} onPress={onRetry}>
        <Text style={styles.retry}>{t('profile.retry')}</Text>
      </Press>
    </View>
  );
}

const styles = StyleSheet.create({
  row: { flexDirection: 'row', gap: stats.gap },
  chip: {
    flex: 1,
    alignItems: 'center',
    justifyContent: 'center',
    paddingHorizontal: space.xs,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  value: {
    alignSelf: 'stretch',
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.xs,
  },
  number: { ...type.counter, color: colors.text },
  numberSlot: { flexShrink: 1 },
  noValue: { color: colors.noDataInk },
  labelSlot: { alignSelf: 'stretch' },
  label: { ...type.tab, color: colors.textMuted, textAlign: 'center' },
  error: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: space.lg,
    borderRadius: radius.md,
    backgroundColor: colors.surface,
  },
  errorText: { ...type.caption, flex: 1, color: colors.textBody },
  retry: { ...type.buttonSm, color: colors.text },
});
