import type { Box } from './yogaLayout';

/** What a browser's screen reader understands, but Android's does not. */
export const talkBackFaults = (boxes: readonly Box[]): string[] =>
  boxes.flatMap(({ node: { type, props } }) => {
    const faults = {
      'a switch without a name: set `accessibilityLabel`':
        type === 'AndroidSwitch' && !props.accessibilityLabel,
    };
    return Object.entries(faults).flatMap(([fault, isSo]) => (isSo ? fault : []));
  });
