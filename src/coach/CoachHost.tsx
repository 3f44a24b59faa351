import { useEffect, useEffectEvent, useRef, useState } from 'react';
import { Animated, type HostInstance, StyleSheet, View } from 'react-native';
import { useHasOpenOverlay } from '@/foundation/openOverlaysStore';
import { useReduceMotion } from '@/foundation/reduceMotion';
import { animateTo, fadeTo, play } from '@/foundation/ui/motion';
import { coachDelayMs, duration } from '@/tokens/layout';
import { reveal } from '@/tokens/reveal';
import { CoachLine } from './CoachLine';
import {
  activeCoach,
  type CoachMarkId,
  type CoachTextId,
  coachNumber,
  type Rect,
} from './coachMarks';
import { completeCoach, setCoachShown, skipAllCoach, useCoachStore } from './coachStore';
import { useMapPrompt, useMapTurns } from './mapPromptQueueStore';

type Held = { id: CoachMarkId; target: Rect; text?: CoachTextId };

/**
 * Shows the coach mark whose control is visible: on any screen, one at a time, and never over an
 * open overlay.
 */
export function CoachHost() {
  const overlay = useRef<HostInstance>(null);
  const [held, setHeld] = useState<Held | null>(null);
  const active = useActiveCoach();
  const seq = useCoachStore(({ targets }) => (active ? targets[active]?.seq : undefined));
  const done = useCoachStore((coach) => coach.done);

  // biome-ignore lint/correctness/useExhaustiveDependencies: `seq` changes when the control may have moved
  useEffect(() => {
    if (!active) return;
    let isOver = false;
    const timer = setTimeout(() => {
      const entry = useCoachStore.getState().targets[active];
      entry?.measure((target) =>
        overlay.current?.measureInWindow((x, y) => {
          const place = { ...target, x: target.x - x, y: target.y - y };
          if (!isOver) setHeld({ id: active, target: place, text: entry.text });
        }),
      );
    }, coachDelayMs);
    return () => {
      isOver = true;
      clearTimeout(timer);
    };
  }, [active, seq]);

  const visible = held && held.id === active ? active : null;
  const entrance = useEntrance(visible, () => setHeld(null));
  return (
    <View ref={overlay} collapsable={false} style={styles.overlay}>
      {held && (
        <CoachLine
          id={held.id}
          text={held.text ?? held.id}
          n={coachNumber(held.id, done)}
          target={held.target}
          leaving={!visible}
          {...entrance}
          onDismiss={() => completeCoach(held.id)}
          onSkip={skipAllCoach}
        />
      )}
    </View>
  );
}

/**
 * The coach mark that may be shown now. On the map it waits until it is first in the queue of
 * prompts.
 */
function useActiveCoach(): CoachMarkId | null {
  const next = useCoachStore((coach) => activeCoach(coach, (id) => id in coach.targets));
  const isLaidOver = useHasOpenOverlay();
  const onMap = useMapTurns(({ map }) => map !== 'away');
  const hasTurn = useMapPrompt('tip', next !== null);
  return (onMap ? hasTurn : !isLaidOver) ? next : null;
}

function useEntrance(visible: CoachMarkId | null, onGone: () => void) {
  const opacity = useRef(new Animated.Value(0)).current;
  const rise = useRef(new Animated.Value(0)).current;
  const reduceMotion = useReduceMotion();
  const gone = useEffectEvent(onGone);

  useEffect(() => {
    setCoachShown(visible);
    if (!visible) {
      return play(fadeTo(opacity, 0, duration.fast), () => gone());
    }
    rise.setValue(reduceMotion ? 0 : reveal.summaryRows.rise);
    const entrance = Animated.parallel([
      fadeTo(opacity, 1, duration.base),
      animateTo(rise, { delay: 0, dur: duration.base }, { toValue: 0 }),
    ]);
    return play(entrance);
  }, [visible, opacity, rise, reduceMotion]);
  useEffect(() => () => setCoachShown(null), []);

  return { opacity, rise };
}

const styles = StyleSheet.create({
  overlay: { ...StyleSheet.absoluteFill, pointerEvents: 'box-none' },
});
