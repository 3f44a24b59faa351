import type { ReactNode } from 'react';
import type { StyleProp, ViewStyle } from 'react-native';
import { duration } from '@/tokens/layout';
import { CrossFade } from './CrossFade';

type Props<Value> = {
  value: Value;
  /** Fades only if the result changes. By default, compares the values themselves. */
  keyOf?: (value: Value) => unknown;
  render: (value: Value) => ReactNode;
  style?: StyleProp<ViewStyle>;
};

/** Fades quickly from one name or short text to the next. */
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
