import type { Box } from './yogaLayout';

/** What a browser's screen reader understands, but Android's does not. */
export const talkBackFaults = (boxes: readonly Box[]): string[] =>
  boxes.flatMap(({ node: { type, props } }) => {
    const faults = {
      'a switch without a name: set `accessibilityLabel`':
        type === 'AndroidSwitch' && !props.accessibilityLabel,
      'a row that TalkBack does not scroll, since it has a role':
        type === 'RCTScrollView' && props.role,
    };
    return Object.entries(faults).flatMap(([fault, isSo]) => (isSo ? fault : []));
  });
