import { memo, type ReactNode } from 'react';
import {
  ActivityIndicator,
  Animated,
  type StyleProp,
  StyleSheet,
  type TextStyle,
  View,
  type ViewStyle,
} from 'react-native';
import { fit, keyCap, keySlot, keySlotSm, radius, space } from '@/tokens/layout';
import { type } from '@/tokens/palette';
import { faceLook } from './faceLook';
import { Icon } from './Icon';
import type { IconName, MaterialIconName } from './iconNames';
import { KeyLabel } from './KeyLabel';
import { MaterialIcon } from './MaterialIcon';
import { Press } from './Press';
import { useSlotWidth } from './useFitting';
import { useKeyMotion, useWaitingPulse } from './useKeyMotion';

export type KeyButtonProps = {
  label: string;
  onPress: () => void;
  variant?: 'primary' | 'secondary';
  destructive?: boolean;
  disabled?: boolean;
  /** A disabled button still calls `onPress`, but does not move. */
  pressableWhenDisabled?: boolean;
  /** Pulses and ignores presses. */
  waiting?: boolean;
  /** Stays pressed down and ignores presses. */
  held?: boolean;
  /** Stays pressed down, and shows an activity indicator instead of its content. */
  spinner?: boolean;
  /** Shows an activity indicator without being pressed down. */
  busy?: boolean;
  /**
   * Replaces the button's face while its action is running; null shows nothing. The button keeps
   * its size and the focus, ignores presses, and its label should describe the progress.
   */
  working?: ReactNode;
  /** Rendered at the right end of the button. */
  trailing?: ReactNode;
  icon?: IconName;
  /** Overrides `icon`. */
  mciIcon?: MaterialIconName;
  iconSize?: number;
  padX?: number;
  caps?: boolean;
  labelStyle?: StyleProp<TextStyle>;
  numberOfLines?: number;
  /** Minimum size of the label, as a fraction. If it still does not fit, it wraps to two lines. */
  fitMinScale?: number;
  maxFontScale?: number;
  accessibilityLabel?: string;
  accessibilityHint?: string;
  testID?: string;
  style?: StyleProp<ViewStyle>;
};

/** The app's button: a face above a solid edge, onto which it sinks when pressed. */
export const KeyButton = memo(function KeyButton({
  label,
  onPress,
  variant = 'primary',
  destructive = false,
  disabled = false,
  pressableWhenDisabled = false,
  waiting = false,
  held = false,
  spinner = false,
  busy = false,
  working,
  trailing,
  icon,
  mciIcon,
  iconSize = keyCap.icon,
  padX,
  caps = false,
  labelStyle,
  numberOfLines = 1,
  fitMinScale = fit.minScale.key,
  maxFontScale,
  accessibilityLabel,
  accessibilityHint,
  testID,
  style,
}: KeyButtonProps) {
  const primary = variant === 'primary';
  const sunk = held || spinner;
  const blocked = waiting || sunk || busy || working !== undefined;
  const reacts = !disabled && !blocked;
  const motion = useKeyMotion(primary ? keyCap.edge : keyCap.edgeSm, sunk, reacts);
  const { opacity, isStill } = useWaitingPulse(waiting);
  const look = faceLook(primary, destructive, disabled || isStill, motion.touched || sunk);
  const showsIndicator = spinner || busy;
  const sign = { size: iconSize, color: look.ink };
  const labelLook = [labelType(primary, caps), styles.label, labelStyle, { color: look.ink }];
  const [room, content] = useSlotWidth();

  return (
    <Press
      instant
      once
      label={accessibilityLabel ?? label}
      style={[primary ? styles.slot : styles.slotSm, style]}
      aria-disabled={disabled || blocked}
      aria-busy={blocked}
      accessibilityHint={accessibilityHint}
      testID={testID}
      blocked={blocked || (disabled && !pressableWhenDisabled)}
      onPressIn={motion.pressIn}
      onPressOut={motion.pressOut}
      onPress={onPress}
    >
      {working !== undefined ? (
        working
      ) : (
        <Animated.View
          style={[
            styles.face,
            primary ? styles.faceLarge : styles.faceSmall,
            padX !== undefined && { paddingHorizontal: padX },
            { backgroundColor: look.fill, boxShadow: look.shadow },
            { opacity, transform: [{ translateY: motion.offset }] },
          ]}
        >
          <View {...content} style={[styles.content, showsIndicator && styles.hidden]}>
            {mciIcon ? (
              <MaterialIcon name={mciIcon} {...sign} />
            ) : (
              icon && <Icon name={icon} {...sign} />
            )}
            <KeyLabel
              style={labelLook}
              minScale={fitMinScale}
              maxFontScale={maxFontScale}
              numberOfLines={numberOfLines}
              room={room}
              taken={icon || mciIcon ? iconSize + space.sm : 0}
              height={primary ? keyCap.height : keyCap.heightSm}
            >
              {label}
            </KeyLabel>
          </View>
          {showsIndicator && (
            <View style={styles.over}>
              <ActivityIndicator size="small" color={look.ink} />
            </View>
          )}
          {trailing && <View style={styles.trailing}>{trailing}</View>}
        </Animated.View>
      )}
    </Press>
  );
});

function labelType(primary: boolean, caps: boolean): TextStyle {
  if (!primary) return type.buttonSm;
  return caps ? type.buttonCaps : type.button;
}

const styles = StyleSheet.create({
  slot: { height: keySlot, justifyContent: 'flex-start' },
  slotSm: { height: keySlotSm, justifyContent: 'flex-start' },
  face: { justifyContent: 'center', paddingHorizontal: space.lg },
  faceLarge: { height: keyCap.height, borderRadius: radius.key },
  faceSmall: { height: keyCap.heightSm, borderRadius: radius.md },
  content: {
    flexDirection: 'row',
    alignItems: 'center',
    justifyContent: 'center',
    gap: space.sm,
  },
  hidden: { opacity: 0 },
  label: { flexShrink: 1, textAlign: 'center' },
  over: {
    ...StyleSheet.absoluteFill,
    alignItems: 'center',
    justifyContent: 'center',
    pointerEvents: 'none',
  },
  trailing: {
    position: 'absolute',
    top: 0,
    bottom: 0,
    right: space.lg,
    justifyContent: 'center',
    pointerEvents: 'none',
  },
});
