import { type ComponentRef, useEffect, useRef } from 'react';
import {
  type AccessibilityActionEvent,
  type GestureResponderEvent,
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { accessibility } from '@/platform/accessibility/accessibility';
import { touchBox } from '@/tokens/layout';
import { colors } from '@/tokens/palette';
import { instantPress, scrollablePress } from './instantPress';
import { isSecondTap, notePressed } from './lastPressed';

export type PressProps = Omit<
  PressableProps,
  'style' | 'role' | 'hitSlop' | 'aria-label' | 'accessibilityLabel' | 'accessibilityRole'
> & {
  /** Announced by screen readers instead of the children. */
  label: string;
  role?: 'button' | 'link' | 'tab' | 'radio' | 'checkbox';
  /**
   * Height of the visible content, if less than the minimum touch size. The touch area extends
   * beyond it without moving its neighbours; a background must be rendered by a child.
   */
  drawnHeight?: number;
  /** Like `drawnHeight`, for the width. */
  drawnWidth?: number;
  /** Ignores presses but keeps the focus, which a disabled button would lose. */
  blocked?: boolean;
  /** Shows the press at once, even in a list that may be about to scroll. */
  instant?: boolean;
  /** Counts a double tap as one press. Otherwise, its second tap counts too if the label stays. */
  once?: boolean;
  /** Lightens the background while pressed. For a button in the `surface` colour. */
  lightens?: boolean;
  style?: StyleProp<ViewStyle> | ((pressed: boolean) => StyleProp<ViewStyle>);
};

/** Any pressable element other than a `KeyButton`: a row, a tile, a round button, an icon. */
export function Press({
  label,
  role = 'button',
  drawnHeight = touchBox,
  drawnWidth = touchBox,
  blocked = false,
  instant = false,
  once = false,
  lightens = false,
  style,
  onPress,
  'aria-expanded': expanded,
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
  const press = (event: GestureResponderEvent) => {
    if (blocked || isSecondTap(event.nativeEvent, once ? undefined : box, label)) return;
    notePressed(box, label, event.nativeEvent);
    onPress?.(event);
  };
  return (
    <Pressable
      {...(instant ? instantPress : scrollablePress)}
      {...(blocked && { 'aria-disabled': true })}
      {...props}
      {...(expanded !== undefined && foldable(expanded, press))}
      ref={box}
      role={role}
      aria-label={label}
      style={({ pressed }) => {
        const own = typeof style === 'function' ? style(pressed) : style;
        return [
          styles.box,
          // Not `marginVertical`: in browsers, it would win over the button's own `marginTop`.
          down > 0 && { paddingVertical: down, marginTop: -down, marginBottom: -down },
          across > 0 && { paddingHorizontal: across, marginLeft: -across, marginRight: -across },
          StyleSheet.flatten(own)?.flex !== undefined && styles.shared,
          own,
          lightens && pressed && styles.light,
        ];
      }}
      onPress={press}
    />
  );
}

/**
 * Lets TalkBack's actions "expand" and "collapse" press the button. By default, React Native only
 * changes the state that TalkBack reads.
 */
const foldable = (expanded: boolean, press: (event: GestureResponderEvent) => void) => ({
  'aria-expanded': expanded,
  accessibilityActions: [{ name: expanded ? 'collapse' : 'expand' }],
  onAccessibilityAction: (event: AccessibilityActionEvent) => press(event as never),
});

const beyond = (drawn: number) => Math.max(0, (touchBox - drawn) / 2);

const styles = StyleSheet.create({
  box: { minWidth: touchBox, minHeight: touchBox, justifyContent: 'center' },
  // Yoga adds a share of the free width to `minWidth`, so the button would be wider than its
  // neighbours.
  shared: { minWidth: 0 },
  light: { backgroundColor: colors.surfaceHigh },
});
