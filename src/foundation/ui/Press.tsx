import { type ComponentRef, useRef, useState } from 'react';
import {
  Pressable,
  type PressableProps,
  type StyleProp,
  StyleSheet,
  type View,
  type ViewStyle,
} from 'react-native';
import { noteKey } from './keyFocus';

/** No finger hits less than this reliably, and a screen reader frames what it is in. */
const LEAST_SIDE = 48;

export type PressProps = Omit<
  PressableProps,
  'style' | 'role' | 'hitSlop' | 'aria-label' | 'accessibilityLabel' | 'accessibilityRole'
> & {
  /** What a screen reader says in place of all that is drawn in it. */
  label: string;
  role?: 'button' | 'link' | 'tab' | 'radio' | 'checkbox' | 'menuitem';
  /**
   * The height of what is drawn, where it is less than a finger needs. The key is then higher than
   * that, and the things around it stay where they are.
   */
  drawnHeight?: number;
  /** The same for the width. */
  drawnWidth?: number;
  style?: StyleProp<ViewStyle> | ((pressed: boolean) => StyleProp<ViewStyle>);
};

/** Anything that can be pressed and is not a `KeyButton`: a row, a tile, a round key, a sign. */
export function Press({
  label,
  role = 'button',
  drawnHeight,
  drawnWidth,
  style,
  onPress,
  onPressIn,
  onPressOut,
  ...props
}: PressProps) {
  const box = useRef<ComponentRef<typeof View>>(null);
  const [pressed, setPressed] = useState(false);
  return (
    <Pressable
      {...props}
      ref={box}
      role={role}
      aria-label={label}
      style={[
        styles.box,
        drawnHeight !== undefined && { marginVertical: beyond(drawnHeight) },
        drawnWidth !== undefined && { marginHorizontal: beyond(drawnWidth) },
        typeof style === 'function' ? style(pressed) : style,
      ]}
      onPressIn={(event) => {
        setPressed(true);
        onPressIn?.(event);
      }}
      onPressOut={(event) => {
        setPressed(false);
        onPressOut?.(event);
      }}
      onPress={(event) => {
        noteKey(box);
        onPress?.(event);
      }}
    />
  );
}

const beyond = (drawn: number) => Math.min(0, (drawn - LEAST_SIDE) / 2);

const styles = StyleSheet.create({
  box: { minWidth: LEAST_SIDE, minHeight: LEAST_SIDE, justifyContent: 'center' },
});
