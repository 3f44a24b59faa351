import { memo, useEffect } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated, StyleSheet, View } from 'react-native';
import { useWalkTask } from '@/api/stores/walkTaskStore';
import type { LatLng } from '@/contract/calls';
import type { WalkTask } from '@/contract/walks';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundUiTick } from '@/foundation/sounds';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { Icon } from '@/foundation/ui/Icon';
import { TickText } from '@/foundation/ui/TickText';
import { SparkBurst } from '@/reveal/SparkBurst';
import { XpBar } from '@/scanner/XpBar';
import { mapHud, mapHudHeight, radius, space } from '@/tokens/layout';
import { colors, type } from '@/tokens/palette';
import { reveal } from '@/tokens/reveal';
import { useIsSwappingTask, useReplaceWalkTask } from '@/walks/useReplaceWalkTask';
import { WalkTaskName } from '@/walks/WalkTaskName';
import { WalkTaskSheet } from '@/walks/WalkTaskSheet';
import {
  walkTaskAmount,
  walkTaskCounter,
  walkTaskFraction,
  walkTaskReached,
} from '@/walks/walkTaskTexts';
import { HudSlot, HudSlotFace } from './HudSlot';
import { closeHudSheet, openHudSheet, useHudSheet } from './hudSheetStore';
import { useTaskMoments } from './useTaskMoments';

type PlateProps = { top: number; hold: boolean };

type Props = PlateProps & {
  /** The position for which a new task is requested. */
  at: LatLng | null;
  offline: boolean;
};

/** The walk task. A tap opens its details, where it can be swapped. */
export const MapWalkTaskSlot = memo(function MapWalkTaskSlot({ at, offline, ...plate }: Props) {
  return (
    <>
      <TaskPlate {...plate} />
      <TaskSheet at={at} offline={offline} />
    </>
  );
});

/** Memoized, so that a new position does not re-render it. */
const TaskPlate = memo(function TaskPlate({ top, hold }: PlateProps) {
  const { t, i18n } = useTranslation();
  const open = useHudSheet((sheets) => sheets.open === 'task');
  const swapping = useIsSwappingTask();
  const { shown, endsNow, scale, flash, celebrated } = useTaskMoments(swapping, hold);
  const reduceMotion = useReduceMotion();
  if (!shown) return null;

  const fades = (before: WalkTask, now: WalkTask) =>
    before.id === now.id ? reduceMotion && endsNow && !before.done && now.done : swapping;
  const { progress, target, unit, done } = shown;
  const amounts = {
    done: walkTaskReached(progress, unit, i18n.language),
    total: walkTaskAmount(target, unit, i18n.language),
  };
  return (
    <HudSlot
      top={top}
      label={done ? t('walkTask.slotDoneA11y') : t('walkTask.slotA11y', amounts)}
      expanded={open}
      onPress={() => {
        soundUiTick();
        openHudSheet('task');
      }}
    >
      {(barInset) => (
        <>
          <Animated.View style={[styles.flash, { opacity: flash }]} />
          <CrossFade content={shown} fades={fades}>
            {(face, leaving) => (
              <HudSlotFace
                key={face.id}
                barInset={barInset}
                line={<TaskLine task={face} scale={leaving ? null : scale} />}
                bar={
                  <XpBar progress={walkTaskFraction(face)} level={0} barHeight={mapHud.taskBar} />
                }
              />
            )}
          </CrossFade>
          {celebrated > 0 && (
            <View style={styles.sparks}>
              <SparkBurst key={celebrated} burst={reveal.walkTaskDone.sparks} ink={colors.white} />
            </View>
          )}
        </>
      )}
    </HudSlot>
  );
});

function TaskSheet({ at, offline }: Pick<Props, 'at' | 'offline'>) {
  const visible = useHudSheet(({ open }) => open === 'task');
  const task = useWalkTask();
  const { replace, forgetFailure, ...swap } = useReplaceWalkTask(at);
  // Also when the sheet opens: the request may have failed after it was closed.
  useEffect(() => useHudSheet.subscribe(forgetFailure), [forgetFailure]);
  if (!task) return null;
  return (
    <WalkTaskSheet
      {...swap}
      {...{ visible, task, offline }}
      onReplace={replace}
      onClose={closeHudSheet}
    />
  );
}

type LineProps = { task: WalkTask; scale: Animated.Value | null };

function TaskLine({ task, scale }: LineProps) {
  const lang = useTranslation().i18n.language;
  return (
    <>
      <WalkTaskName task={task} style={styles.words} />
      <Animated.View style={scale && { transform: [{ scale }] }}>
        {task.done ? (
          <Icon name="checkmark-circle" size={mapHud.taskDoneIcon} color={colors.text} />
        ) : (
          <TickText value={walkTaskCounter(task, lang)} style={styles.counter} numberOfLines={1} />
        )}
      </Animated.View>
    </>
  );
}

const styles = StyleSheet.create({
  flash: {
    ...StyleSheet.absoluteFill,
    borderRadius: radius.hud,
    backgroundColor: colors.xpFill,
    pointerEvents: 'none',
  },
  words: { ...type.bodyStrong, color: colors.text },
  counter: { ...type.tag, color: colors.text, fontVariant: ['tabular-nums'] },
  sparks: {
    position: 'absolute',
    top: mapHudHeight / 2,
    right: space.md + mapHud.taskDoneIcon / 2,
  },
});
