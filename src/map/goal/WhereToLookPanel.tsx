import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import type { Silhouette } from '@/contract/card';
import { BottomSheetShell } from '@/foundation/ui/BottomSheetShell';
import { Heading } from '@/foundation/ui/Heading';
import { KeyButton } from '@/foundation/ui/KeyButton';
import { Text } from '@/foundation/ui/Text';
import { useDismissOnNavigate } from '@/foundation/ui/useDismissOnNavigate';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { type WhereToLookPointsResult, whereToLookSubline } from '@/goal/whereToLook';
import { formatNumber } from '@/i18n/formatNumber';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { mapDockLayout } from '@/tokens/dock';
import { keySlot, mapHud, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { homeCall, sheets } from '@/tokens/screens';
import { GoalFigure } from './GoalFigure';

type Props = {
  silhouette: Silhouette | null;
  /** Undefined while loading, null if loading failed. */
  result: WhereToLookPointsResult | null | undefined;
  isGoal: boolean;
  isSuggested: boolean;
  pending: boolean;
  onMakeGoal: () => void;
  onClearGoal: () => void;
  onPickOther: () => void;
  onClose: () => void;
  onHeight: (height: number) => void;
};

export function WhereToLookPanel(props: Props) {
  const { silhouette, result, onClose, onHeight } = props;
  const { t, i18n } = useTranslation();
  const scale = useFontScale();
  const { tabBarTop } = mapDockLayout(useSafeAreaInsets().bottom);
  useDismissOnNavigate(true, onClose);
  const subline = whereToLookSubline(result);
  const nearestM = subline.kind === 'points' ? subline.nearestM : null;
  const lines = homeCall.where.subLines * type.caption.lineHeight * scale;
  return (
    <BottomSheetShell
      title={t('whereToLook.titleAnon')}
      ownTitle
      onClose={onClose}
      bottomInset={tabBarTop}
      dismissOnTapOutside={false}
      logName="where-to-look"
      onHeight={onHeight}
    >
      <View style={styles.head}>
        <View style={styles.figure}>
          <GoalFigure
            silhouette={silhouette}
            side={homeCall.where.figure}
            icon={homeCall.goal.figure}
          />
        </View>
        <View style={styles.words}>
          <Heading style={styles.title} fit={{ lines: 1 }}>
            {t('whereToLook.titleAnon')}
          </Heading>
          <Text style={[styles.subline, { minHeight: lines }]}>
            {sublineText(t, subline, i18n.language)}
          </Text>
        </View>
      </View>
      <View style={styles.chipRow}>
        {nearestM !== null && (
          <Text style={styles.chip} numberOfLines={1}>
            {t('whereToLook.nearest', { distance: distanceText(t, nearestM, i18n.language) })}
          </Text>
        )}
      </View>
      <View style={styles.key}>
        <GoalKey {...props} />
      </View>
    </BottomSheetShell>
  );
}

function GoalKey(props: Props) {
  const { t } = useTranslation();
  const { isSuggested, isGoal, pending } = props;
  if (isSuggested) {
    const label = t('whereToLook.pickOther');
    return <KeyButton variant="secondary" label={label} onPress={props.onPickOther} />;
  }
  return isGoal ? (
    <KeyButton
      variant="secondary"
      label={t('whereToLook.clearGoal')}
      waiting={pending}
      onPress={props.onClearGoal}
    />
  ) : (
    <KeyButton label={t('whereToLook.makeGoal')} waiting={pending} onPress={props.onMakeGoal} />
  );
}

function sublineText(
  t: Translate,
  subline: ReturnType<typeof whereToLookSubline>,
  lang: string,
): string {
  if (subline.kind === 'empty') return '';
  if (subline.kind === 'points') return t('whereToLook.hint', { count: subline.count });
  if (subline.farKm === null) return t('whereToLook.noneNoData');
  return t('whereToLook.noneFarKm', { km: formatNumber(subline.farKm, lang, 0) });
}

const styles = StyleSheet.create({
  head: { flexDirection: 'row', gap: space.md },
  figure: {
    width: homeCall.where.figure,
    height: homeCall.where.figure,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
    overflow: 'hidden',
  },
  words: { flex: 1 },
  title: { ...type.title, color: colors.text },
  subline: { ...type.caption, color: colors.textMuted },
  chipRow: {
    flexDirection: 'row',
    minHeight: mapHud.chipHeight,
    marginVertical: sheets.point.rowGap,
  },
  chip: {
    ...type.tag,
    paddingHorizontal: space.md,
    paddingVertical: (mapHud.chipHeight - type.tag.lineHeight) / 2,
    borderRadius: radius.pill,
    backgroundColor: colors.surfaceMuted,
    color: colors.text,
  },
  key: { minHeight: keySlot, justifyContent: 'center' },
});
