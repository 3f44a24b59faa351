import { useRouter } from 'expo-router';
import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { queryClient } from '@/api/queryClient';
import type { BadgesAnswer } from '@/contract/badges';
import { announce } from '@/foundation/announce';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { Press } from '@/foundation/ui/Press';
import { ScreenOverlay } from '@/foundation/ui/ScreenOverlay';
import { Text } from '@/foundation/ui/Text';
import { useFadingContent } from '@/foundation/ui/useFadingContent';
import { radius, space } from '@/tokens/layout';
import { colors, depth, type } from '@/tokens/palette';
import { BadgeSigil } from './BadgeSigil';
import { romanGrade } from './badgeCatalogue';
import { BADGES_QUERY_KEY } from './badgesQuery';
import { badgeTitle } from './badgeTexts';
import { type BadgeUpEvent, dismissBadgeUp, useBadgeUps } from './badgeUpStore';
import { useBadgeUpScore } from './useBadgeUpScore';

const ABOVE_ALL = 9000;
const plateMaxWidth = 440;

type Props = {
  /** Closes whatever would cover the badges screen. */
  onBeforeOpen?: () => void;
};

/** Shows a new badge grade in a plate at the top of the screen or modal. */
export function BadgeUpHost({ onBeforeOpen }: Props) {
  const insets = useSafeAreaInsets();
  const current = useBadgeUps((state) => state.current);
  const { shown, opacity } = useFadingContent(current);
  if (!shown) return null;
  return (
    <ScreenOverlay transient>
      <View style={[styles.layer, { top: insets.top + space.lg }]}>
        <UpPlate key={shown.seq} event={shown} opacity={opacity} onBeforeOpen={onBeforeOpen} />
      </View>
    </ScreenOverlay>
  );
}

/** Unknown until the badges have been loaded. Always undefined for a secret badge. */
function cachedMaxGrade(badgeKey: string): number | undefined {
  const answer = queryClient.getQueryData<BadgesAnswer>(BADGES_QUERY_KEY);
  const badge = answer?.badges.find(({ key }) => key === badgeKey);
  return badge?.hidden ? undefined : badge?.maxGrade;
}

/** The last announced plate. During a scan's report, the map below it shows the same plate. */
let announcedSeq = 0;

type PlateProps = Props & { event: BadgeUpEvent; opacity: Animated.Value };

function UpPlate({ event, opacity, onBeforeOpen }: PlateProps) {
  const { t } = useTranslation();
  const router = useRouter();
  const [maxGrade] = useState(() => cachedMaxGrade(event.key));
  const { reveal, textStyle } = useBadgeUpScore(event.grade, maxGrade, useReduceMotion());

  const title = badgeTitle(t, event.key);
  const grade = t('badges.gradeLabel', { grade: romanGrade(event.grade) });
  const label = `${t('badges.upTitle')}: ${title}, ${grade}`;
  useEffect(() => {
    if (event.seq <= announcedSeq) return;
    announcedSeq = event.seq;
    announce(label);
  }, [event, label]);
  const open = () => {
    dismissBadgeUp();
    onBeforeOpen?.();
    router.navigate({ pathname: '/badges', params: { badge: event.key } });
  };

  return (
    <Press
      label={label}
      accessibilityHint={t('badges.upOpenHint')}
      onPress={open}
      style={styles.press}
    >
      <Animated.View style={[styles.plate, { opacity }]}>
        <BadgeSigil
          badgeKey={event.key}
          context="event"
          grade={event.grade}
          maxGrade={maxGrade}
          isNew
          reveal={reveal}
        />
        <Animated.View style={[styles.words, textStyle]}>
          <Text style={styles.caption}>{t('badges.upTitle')}</Text>
          <Text style={styles.title} numberOfLines={1}>
            {title}
          </Text>
          <Text style={styles.caption}>{grade}</Text>
        </Animated.View>
      </Animated.View>
    </Press>
  );
}

const styles = StyleSheet.create({
  layer: {
    position: 'absolute',
    left: 0,
    right: 0,
    alignItems: 'center',
    paddingHorizontal: space.lg,
    zIndex: ABOVE_ALL,
    elevation: ABOVE_ALL,
    pointerEvents: 'box-none',
  },
  press: { maxWidth: '100%' },
  plate: {
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    maxWidth: plateMaxWidth,
    paddingVertical: space.md,
    paddingHorizontal: space.lg,
    borderRadius: radius.lg,
    backgroundColor: colors.surface,
    boxShadow: depth.raised,
  },
  words: { flexShrink: 1 },
  caption: { ...type.caption, color: colors.textMuted },
  title: { ...type.bodyStrong, color: colors.text },
});
