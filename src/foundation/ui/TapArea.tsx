import { Pressable, type PressableProps } from 'react-native';
import { isSecondTap } from './lastPressed';

/**
 * Enlarges the touch area of a button or switch inside or beside it. Screen readers and the
 * keyboard skip it, but not its children.
 */
export const TapArea = ({
  onPress,
  ...props
}: Pick<PressableProps, 'style' | 'onPress' | 'children'>) => (
  <Pressable
    {...props}
    accessible={false}
    focusable={false}
    onPress={(event) => {
      if (!isSecondTap(event.nativeEvent)) onPress?.(event);
    }}
  />
);
