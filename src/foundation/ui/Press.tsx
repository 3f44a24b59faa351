import { type ComponentRef, useEffect, useRef } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { accessibility } from '@/platform/accessibility/accessibility';
import { touchBox } from '@/tokens/layout';
import { instantPress } from './instantPress';
import { noteKey } from './keyFocus';

export type PressProps = Omit<
  PressableProps,
  'style' | 'role' | 'hitSlop' | 'aria-label' | 'accessibilityLabel' | 'accessibilityRole'
> & {
  /** What a screen reader says in place of all that is drawn in it. */
  label: string;
  role?: 'button' | 'link' | 'tab' | 'radio' | 'checkbox';
  /**
   * The least height of what is drawn, where a finger needs more. The key then reaches beyond that, and
   * the things around it stay where they are; a ground of its own has to be drawn by a child.
   */
  drawnHeight?: number;
  /** The same for the width. */
  drawnWidth?: number;
  /** Takes no press for now, and keeps the focus, which a key that is disabled loses. */
  blocked?: boolean;
  /** Answers at once, also within a list that may be about to scroll. */
  instant?: boolean;
  style?: StyleProp<ViewStyle> | ((pressed: boolean) => StyleProp<ViewStyle>);
};

/** Anything that can be pressed and is not a `KeyButton`: a row, a tile, a round key, a sign. */
export function Press({
  label,
  role = 'button',
  drawnHeight = touchBox,
  drawnWidth = touchBox,
  blocked = false,
  instant = false,
  style,
  onPress,
  ...props
}: PressProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const down = beyond(drawnHeight);
  const across = beyond(drawnWidth);
  const wasBlocked = useRef(false);
  useEffect(() => {
    if (!box.current || blocked === wasBlocked.current) return;
    wasBlocked.current = blocked;
    accessibility.markBlocked(box.current, blocked);
  }, [blocked]);
  return (
    <Pressable
      {...(instant && instantPress)}
      {...(blocked && { 'aria-disabled': true })}
      {...props}
      ref={box}
      role={role}
      aria-label={label}
      style={({ pressed }) => {
        const own = typeof style === 'function' ? style(pressed) : style;
        return [
          styles.box,
          down > 0 && { paddingVertical: down, marginVertical: -down },
          across > 0 && { paddingHorizontal: across, marginHorizontal: -across },
          StyleSheet.flatten(own)?.flex !== undefined && styles.shared,
          own,
        ];
      }}
      onPress={(event) => {
        if (blocked) return;
        noteKey(box);
        onPress?.(event);
      }}
    />
  );
}

const beyond = (drawn: number) => Math.max(0, (touchBox - drawn) / 2);

const styles = StyleSheet.create({
  box: { minWidth: touchBox, minHeight: touchBox, justifyContent: 'center' },
  // Yoga adds a share of the free width to `minWidth`, so the button would be wider than its neighbours.
  shared: { minWidth: 0 },
});
