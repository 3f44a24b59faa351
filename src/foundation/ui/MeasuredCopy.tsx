import { StyleSheet, Text, type TextStyle, View } from 'react-native';
import { balancedLines } from './balancedLines';
import { measureRounding } from './measureRounding';
import type { Size } from './sizeNow';
import { useSize } from './useSize';

type Props = {
  children: string;
  /** Must include the font scale. */
  style: TextStyle;
  /**
   * Wraps at this width, or at the parent's width for 'place'. Without it, the text stays on one
   * line.
   */
  width?: number | 'place';
  onSize: (size: Size) => void;
};

/** A hidden copy of a text that reports its size and takes no space. */
export function MeasuredCopy(props: Props) {
  const { children, style } = props;
  const size = useSize(props.onSize);
  const width = props.width === 'place' ? '100%' : props.width;
  return (
    <View style={styles.clip} aria-hidden>
      <View style={[styles.room, width !== undefined && { width }]}>
        <Text
          {...size}
          {...balancedLines}
          allowFontScaling={false}
          style={[style, width === undefined ? styles.oneLine : { width }]}
        >
          {children}
        </Text>
      </View>
    </View>
  );
}

const styles = StyleSheet.create({
  oneLine: { paddingRight: measureRounding },
  clip: {
    position: 'absolute',
    // Not at the top: TalkBack announces a modal by its first text, even if it is hidden.
    bottom: 0,
    left: 0,
    right: 0,
    height: 0,
    overflow: 'hidden',
    opacity: 0,
    pointerEvents: 'none',
  },
  // Wider than any line of text, so that the copy never wraps unless `width` is set.
  room: { position: 'absolute', width: 9999, flexDirection: 'row', alignItems: 'flex-start' },
});
