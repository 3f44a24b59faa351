import { memo } from 'react';
import { useTranslation } from 'react-i18next';
import { StyleSheet, View } from 'react-native';
import type { Badge } from '@/contract/badges';
import { BranchCover } from '@/foundation/ui/BranchCover';
import { FitText } from '@/foundation/ui/FitText';
import { Press } from '@/foundation/ui/Press';
import { coverPlate } from '@/foundation/ui/plates';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { fit, space } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { badgesScreen } from '@/tokens/screens';
import { BadgeSigil } from './BadgeSigil';
import { badgeProgressText, badgeTitle } from './badgeTexts';

export type BadgesCoverState =
  | { kind: 'loading' }
  | { kind: 'message'; text: string }
  | {
      kind: 'goal';
      badge: Badge | null;
      /** True if every badge has its top grade, not counting real-world badges. */
      allDone: boolean;
      /** Number of earned badges, and of all badges. */
      x: number;
      y: number;
    };

type Props = { state: BadgesCoverState; onPress?: (badge: Badge) => void };

/**
 * The header of the badges: the badge closest to its next grade, and the number of earned badges.
 */
export const BadgesCover = memo(function BadgesCover({ state, onPress }: Props) {
  if (state.kind === 'goal') return <Goal {...state} onPress={onPress} />;
  return (
    <BranchCover
      state={state.kind === 'loading' ? state : { kind: 'error', message: state.text }}
    />
  );
});

type GoalProps = Extract<BadgesCoverState, { kind: 'goal' }> & Pick<Props, 'onPress'>;

function Goal({ badge, allDone, x, y, onPress }: GoalProps) {
  const { t, i18n } = useTranslation();
  const next = allDone ? null : badge;
  const title = next && badgeTitle(t, next.key);
  const progress = next && badgeProgressText(next, i18n.language, t('common.kilometerAbbr'));
  const count = `${x}/${y}`;
  const content = (
    <>
      {badge && (
        <BadgeSigil
          badgeKey={badge.key}
          context="event"
          grade={badge.grade}
          maxGrade={badge.maxGrade}
        />
      )}
      <View style={styles.words}>
        {allDone ? (
          <Text style={styles.caption}>{t('badges.cover.allDone')}</Text>
        ) : (
          <>
            <Line lines="tag" style={styles.caption}>
              {badge && t('badges.cover.nextLabel')}
            </Line>
            <Line lines="subtitle" style={styles.title}>
              {title}
            </Line>
            <Line lines="tag" style={styles.caption}>
              {progress}
            </Line>
          </>
        )}
      </View>
      <View style={styles.count}>
        <Text fixed style={styles.counter}>
          {count}
        </Text>
        <Text style={styles.caption}>{t('badges.cover.countLabel')}</Text>
      </View>
    </>
  );
  const counted = `${count} ${t('badges.cover.countLabel')}`;
  if (!badge) {
    return (
      <View accessible aria-label={counted} style={styles.plate}>
        {content}
      </View>
    );
  }
  const label = next
    ? t('badges.cover.a11y', { x, y, name: title, progress: progress ?? '' })
    : `${t('badges.cover.allDone')}, ${counted}`;
  return (
    <Press label={label} onPress={() => onPress?.(badge)}>
      <View style={styles.plate}>{content}</View>
    </Press>
  );
}

type LineProps = { lines: 'tag' | 'subtitle'; style: object; children: string | null };

/** Has a fixed height, so that an empty line does not move the others. */
function Line({ lines, style, children }: LineProps) {
  const scale = useFontScale();
  return (
    <View style={{ height: lineHeight[lines] * scale }}>
      {children && (
        // At a large font size, a long title may shrink back to its default size.
        <FitText style={style} minScale={fit.minScale.text / scale}>
          {children}
        </FitText>
      )}
    </View>
  );
}

const styles = StyleSheet.create({
  plate: {
    ...coverPlate,
    gap: badgesScreen.cover.sigilGap,
    paddingVertical: space.xs,
    backgroundColor: colors.surface,
  },
  words: { flex: 1 },
  caption: { ...type.tag, color: colors.textMuted },
  title: { ...type.subtitle, color: colors.text },
  count: { alignItems: 'flex-end' },
  counter: { ...type.counterLg, color: colors.text },
});
