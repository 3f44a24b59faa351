import type { Box } from './yogaLayout';

/** What a browser's screen reader understands, but Android's does not. */
export const talkBackFaults = (boxes: readonly Box[]): string[] =>
  boxes.flatMap(({ node: { type, props } }) => {
    if (type === 'AndroidSwitch' && !props.accessibilityLabel) {
      return 'a switch without a name: set `accessibilityLabel`';
    }
    if (type === 'RCTScrollView' && props.role) {
      return 'a row that TalkBack does not scroll, since it has a role';
    }
    return [];
  });
