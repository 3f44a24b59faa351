import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { runTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';

/** Something that folds open and closed again, and turns back when it is pressed on the way. */
export function useFolding() {
  const [state, setState] = useState<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const progress = useRef(new Animated.Value(0)).current;
  const isOpen = state === 'open' || state === 'opening';
  const toggle = () => {
    setState(isOpen ? 'closing' : 'opening');
    const move = { toValue: isOpen ? 0 : 1, native: false };
    runTo(progress, { delay: 0, dur: duration.base }, move).start(({ finished }) => {
      if (finished) setState(isOpen ? 'closed' : 'open');
    });
  };
  return {
    isOpen,
    /** What is folded in has to be drawn. */
    isSeen: state !== 'closed',
    /** From 0 to 1 while it moves, else null. */
    progress: state === 'opening' || state === 'closing' ? progress : null,
    toggle,
  };
}
