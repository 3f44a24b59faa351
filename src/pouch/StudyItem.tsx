import { useNavigation, useRouter } from 'expo-router';
import { memo, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { doneCoach } from '@/coach/coachStore';
import { FitText } from '@/foundation/ui/FitText';
import { Icon } from '@/foundation/ui/Icon';
import { animateTo } from '@/foundation/ui/motion';
import { Press } from '@/foundation/ui/Press';
import { Text } from '@/foundation/ui/Text';
import { useFontScale } from '@/foundation/ui/useFontScale';
import type { PouchStudyItem } from '@/study/studyOrder';
import { defaultIconSize, duration, radius } from '@/tokens/layout';
import { colors, lineHeight, type } from '@/tokens/palette';
import { study } from '@/tokens/screens';
import type { GivingLines } from './PouchSheets';
import { StudyStackRow, studyPlate, studyRow, studyRowHeight } from './StudyStackRow';

type Props = {
  item: PouchStudyItem;
  /** State of the row that contains the fully studied creatures. */
  full: ReturnType<typeof useFolding>;
  columnWidth: number;
  ways: ReturnType<typeof usePouchWays>;
  giving: GivingLines | null;
};

export function StudyItem({ item, full, columnWidth, ways, giving }: Props) {
  const scale = useFontScale();
  if (item.kind === 'skeleton') return <View style={[styles.slot, styles.skeleton]} />;
  if (item.kind === 'empty') return <NoSamples />;
  if (item.kind === 'fullRow') {
    return (
      <View style={styles.slot}>
        <StudyFullRow count={item.count} open={full.isOpen} onPress={full.toggle} />
      </View>
    );
  }
  const row = (
    <View style={styles.slot}>
      <StudyStackRow
        stack={item.stack}
        columnWidth={columnWidth}
        onOpenCard={ways.openCard}
        onStudy={ways.study}
        giving={giving}
      />
    </View>
  );
  if (item.kind === 'stack' || !full.progress) return row;
  const slotHeight = studyRowHeight(giving !== null, scale) + study.row.gap;
  const height = full.progress.interpolate({ inputRange: [0, 1], outputRange: [0, slotHeight] });
  return <Animated.View style={[styles.folding, { height }]}>{row}</Animated.View>;
}

function NoSamples() {
  const { t } = useTranslation();
  const s = useFontScale();
  return (
    <Text style={[styles.empty, { minHeight: study.emptyLines * lineHeight.caption * s }]}>
      {t('study.pouch.empty')}
    </Text>
  );
}

type StudyFullRowProps = { count: number; open: boolean; onPress: () => void };

/** Collapsible row for all creatures that are fully studied. */
const StudyFullRow = memo(function StudyFullRow({ count, open, onPress }: StudyFullRowProps) {
  const { t } = useTranslation();
  const text = t('study.pouch.fullRow', { count });
  return (
    <Press label={text} aria-expanded={open} onPress={onPress}>
      <View style={styles.row}>
        <View style={styles.figure}>
          <Icon name="star" size={defaultIconSize} color={colors.text} />
        </View>
        <FitText style={styles.text} slotStyle={styles.words}>
          {text}
        </FitText>
        <Icon
          name={open ? 'chevron-up' : 'chevron-down'}
          size={defaultIconSize}
          color={colors.textMuted}
        />
      </View>
    </Press>
  );
});

const { row } = study;

const styles = StyleSheet.create({
  slot: { marginBottom: study.row.gap },
  skeleton: {
    height: study.row.height,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
  },
  folding: { overflow: 'hidden' },
  empty: { ...type.caption, color: colors.textMuted },
  row: { ...studyPlate, ...studyRow },
  figure: {
    width: row.figure,
    height: row.figure,
    alignItems: 'center',
    justifyContent: 'center',
    borderRadius: radius.sm,
    backgroundColor: colors.surfaceMuted,
  },
  words: { flex: 1 },
  text: { ...type.bodyStrong, color: colors.text },
});

/** State of a collapsible section. A press during the animation reverses it. */
export function useFolding() {
  const [state, setState] = useState<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const progress = useRef(new Animated.Value(0)).current;
  const isOpen = state === 'open' || state === 'opening';
  const toggle = () => {
    setState(isOpen ? 'closing' : 'opening');
    const move = { toValue: isOpen ? 0 : 1, native: false };
    animateTo(progress, { delay: 0, dur: duration.base }, move).start(({ finished }) => {
      if (finished) setState(isOpen ? 'closed' : 'open');
    });
  };
  return {
    isOpen,
    /** The content has to be rendered. */
    isSeen: state !== 'closed',
    /** From 0 to 1 during the animation, otherwise null. */
    progress: state === 'opening' || state === 'closing' ? progress : null,
    toggle,
  };
}

export function usePouchWays() {
  const router = useRouter();
  const navigation = useNavigation();
  return useMemo(
    () => ({
      openStone: (id: string) => {
        doneCoach('stone');
        router.navigate({ pathname: '/stone/[id]', params: { id } });
      },
      openCard: (id: string) => router.navigate({ pathname: '/card/[id]', params: { id } }),
      study: (cardId: string) =>
        router.navigate({ pathname: '/study/[cardId]', params: { cardId } }),
      toMap: () => router.dismissTo('/'),
      toShelf: () => {
        const { routes = [], index = 0 } = navigation.getState() ?? {};
        if (routes[index - 1]?.name === 'stones') router.back();
        else router.navigate('/stones');
      },
    }),
    [router, navigation],
  );
}
