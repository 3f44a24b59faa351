import { useRef, useState } from 'react';
import { Animated } from 'react-native';
import { animateTo } from '@/foundation/ui/motion';
import { duration } from '@/tokens/layout';

/** State of a collapsible section. A press during the animation reverses it. */
export function useFolding() {
  const [state, setState] = useState<'closed' | 'opening' | 'open' | 'closing'>('closed');
  const progress = useRef(new Animated.Value(0)).current;
  const isOpen = state === 'open' || state === 'opening';
  const toggle = () => {
    setState(isOpen ? 'closing' : 'opening');
    const move = { toValue: isOpen ? 0 : 1, native: false };
    animateTo(progress, { delay: 0, dur: duration.base }, move).start(({ finished }) => {
      if (finished) setState(isOpen ? 'closed' : 'open');
    });
  };
  return {
    isOpen,
    /** The content has to be rendered. */
    isSeen: state !== 'closed',
    /** From 0 to 1 during the animation, otherwise null. */
    progress: state === 'opening' || state === 'closing' ? progress : null,
    toggle,
  };
}
