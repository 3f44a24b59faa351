import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { duration } from '@/tokens/layout';
import { CrossFade } from './CrossFade';

type Props<Value> = {
  value: Value;
  /** What tells one value from the next; a value itself, unless said otherwise. */
  keyOf?: (value: Value) => unknown;
  render: (value: Value) => ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** A place for a name, or a few words, that gives way to the next one at once. */
export const GameNameCrossfade = <Value,>({
  value,
  keyOf = (each) => each,
  render,
  style,
}: Props<Value>) => (
  <CrossFade
    content={value}
    fades={(before, now) => keyOf(before) !== keyOf(now)}
    ms={duration.fast}
    style={style}
  >
    {render}
  </CrossFade>
);
