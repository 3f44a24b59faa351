import { useEffect, useState } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import type { WalkTaskAction } from '@/contract/walks';
import { useAnnouncement } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { soundBadgeUp } from '@/foundation/sounds';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { TickText } from '@/foundation/ui/TickText';
import { useFontScale } from '@/foundation/ui/useFontScale';
import { useLang } from '@/i18n/localeStore';
import { usePopAt } from '@/reveal/usePopAt';
import { fit, hudTask, radius, space, summaryCellSide, summaryRowHeight } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { WalkTaskDisc } from '@/walks/WalkTaskDisc';
import {
  walkTaskAmount,
  walkTaskCounter,
  walkTaskReached,
  walkTaskWords,
} from '@/walks/walkTaskTexts';
import { useBlink } from './useBlink';

const disc = { size: summaryCellSide, icon: hudTask.icon };

export function SummaryWalkTaskRow({ event }: { event: WalkTaskAction }) {
  const { t } = useTranslation();
  const lang = useLang();
  const { task, progressBefore = task.progress } = event;
  const [progress, setProgress] = useState(progressBefore);
  const flash = useBlink(0);
  const pop = usePopAt('playing');
  const scale = useFontScale();

  useEffect(() => {
    setProgress(task.progress);
    soundBadgeUp();
    hapticCelebrateSuccess();
  }, [task.progress]);

  const title = walkTaskWords(t, task, lang, 'summary');
  const caption = t('celebrate.walkTask.done');
  const label = `${title}. ${caption} ${walkTaskCounter(task, lang)}`;
  useAnnouncement(label);
  return (
    <View accessible aria-label={label} style={styles.row}>
      <Animated.View style={[styles.flash, { opacity: flash }]} />
      <View>
        <WalkTaskDisc {...disc} task={task} done={false} />
        <Animated.View style={[styles.doneDisc, pop]}>
          <WalkTaskDisc {...disc} task={task} done />
        </Animated.View>
      </View>
      <View style={styles.words}>
        <FitText style={styles.title} minScale={fit.minScale.text / scale}>
          {title}
        </FitText>
        <Text numberOfLines={1} style={styles.caption}>
          {caption}
        </Text>
      </View>
      <View style={styles.count}>
        <TickText value={walkTaskReached(progress, task.unit, lang)} style={styles.counter} />
        <Text numberOfLines={1} style={styles.counter}>
          {`/${walkTaskAmount(task.target, task.unit, lang)}`}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  row: {
    minHeight: summaryRowHeight,
    flexDirection: 'row',
    alignItems: 'center',
    gap: space.md,
    paddingHorizontal: space.md,
    borderRadius: radius.md,
    backgroundColor: colors.surfaceMuted,
    overflow: 'hidden',
  },
  flash: { ...StyleSheet.absoluteFill, backgroundColor: colors.xpFill, pointerEvents: 'none' },
  doneDisc: StyleSheet.absoluteFill,
  words: { flex: 1 },
  title: { ...type.subtitle, color: colors.text },
  caption: { ...type.caption, color: colors.textMuted },
  count: { flexDirection: 'row' },
  counter: { ...type.counter, color: colors.text },
});
