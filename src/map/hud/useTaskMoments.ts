import { useIsFocused } from 'expo-router';
import { useEffect, useRef, useState, useSyncExternalStore } from 'react';
import { useTranslation } from 'react-i18next';
import { Animated } from 'react-native';
import {
  dismissWalkTaskCompleted,
  getWalkTaskState,
  useWalkTask,
  useWalkTaskCompleted,
} from '@/api/stores/walkTaskStore';
import type { WalkTask } from '@/contract/walks';
import { announce } from '@/foundation/announce';
import { hapticCelebrateSuccess } from '@/foundation/haptics';
import { useHasOpenOverlay } from '@/foundation/openOverlaysStore';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { soundBadgeUp } from '@/foundation/sounds';
import { blink, bounce } from '@/foundation/ui/pops';
import { appState } from '@/platform/appState/appState';

/**
 * True while the player can see the map: it is focused, the app is active, and nothing covers it.
 */
function useIsMapSeen(hold: boolean): boolean {
  const focused = useIsFocused();
  const laidOver = useHasOpenOverlay();
  const active = useSyncExternalStore(appState.subscribe, appState.isActive);
  return focused && active && !hold && !laidOver;
}

/**
 * The walk task that the plate shows, and the animations for its changes. If the task ends while
 * the map is hidden, the plate keeps the old state until the player can see the change. After a
 * scan, its report celebrates the end instead.
 */
export function useTaskMoments(swapping: boolean, hold: boolean) {
  const { t } = useTranslation();
  const reduceMotion = useReduceMotion();
  const task = useWalkTask();
  const completed = useWalkTaskCompleted();
  const seen = useIsMapSeen(hold);
  const endsNow =
    completed !== null && completed.source !== 'scan' && completed.task.id === task?.id;

  const shown = useRef(task);
  const waits = endsNow && !seen && shown.current?.id === task?.id && !shown.current?.done;
  if (!waits) shown.current = task;

  const [scale] = useState(() => new Animated.Value(1));
  const [flash] = useState(() => new Animated.Value(0));
  const [celebrated, setCelebrated] = useState(0);
  useEffect(
    () => () => {
      scale.stopAnimation();
      flash.stopAnimation();
    },
    [scale, flash],
  );

  useEffect(() => {
    if (completed?.source === 'scan') dismissWalkTaskCompleted();
  }, [completed]);

  const lastId = useRef(task?.id ?? null);
  const arrived = useRef(false);
  const swaps = useRef(swapping);
  swaps.current = swapping;
  useEffect(() => {
    const before = lastId.current;
    lastId.current = task?.id ?? null;
    const isNew = task !== null && task.id !== before && !swaps.current;
    // Do not animate the first task of an account, unless a scan has just brought it.
    if (isNew && (before !== null || wasIssuedByScan(task))) arrived.current = true;
    if (!seen || !arrived.current) return;
    arrived.current = false;
    if (!reduceMotion) bounce(scale).start();
  }, [task, seen, reduceMotion, scale]);

  // biome-ignore lint/correctness/useExhaustiveDependencies: runs once for each completed task
  useEffect(() => {
    if (!endsNow || !seen) return;
    dismissWalkTaskCompleted();
    soundBadgeUp();
    hapticCelebrateSuccess();
    announce(t('walkTask.doneFlash'));
    if (reduceMotion) return;
    setCelebrated((count) => count + 1);
    Animated.parallel([bounce(scale), blink(flash, 0)]).start();
  }, [endsNow, seen]);

  return { shown: shown.current, endsNow, scale, flash, celebrated };
}

function wasIssuedByScan({ id }: WalkTask): boolean {
  const { scanEvent } = getWalkTaskState();
  return scanEvent?.issuedNow === true && scanEvent.task.id === id;
}
