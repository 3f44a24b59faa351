import { Pressable, type PressableProps } from 'react-native';

/**
 * A larger place to tap for what a key or switch within or beside it does as well. A screen reader and the
 * keyboard pass over it, not over what is in it.
 */
export const TapArea = (props: Pick<PressableProps, 'style' | 'onPress' | 'children'>) => (
  <Pressable {...props} accessible={false} focusable={false} />
);
