import { memo } from 'react';
import { StyleSheet, View } from 'react-native';
import { type DeviceLookColors, devicePreview, deviceSeam } from '@/foundation/lookColors';
import { CrossFade } from '@/foundation/ui/CrossFade';
import { DeviceSeam } from '@/foundation/ui/DeviceSeam';
import { radius } from '@/tokens/layout';
import { colors } from '@/tokens/palette';

type Body = DeviceLookColors['body'];
type Props = {
  /** Null for a plain panel. */
  body: Body | null;
  width: number;
  height: number;
  /** Cross-fades the seam when the body changes. */
  fade?: boolean;
};

const sameBody = (one: Body | null, other: Body | null) =>
  JSON.stringify(one) === JSON.stringify(other);

/** The lower edge of the scanner's body, with its coloured seam. */
export const LookPanel = memo(function LookPanel({ body, width, height, fade = false }: Props) {
  return (
    <View style={[styles.panel, { width, height }]}>
      <CrossFade
        content={body}
        fades={(before, now) => fade && !sameBody(before, now)}
        ms={devicePreview.swapMs}
      >
        {(shown) =>
          shown?.seamStops && (
            <DeviceSeam
              stops={shown.seamStops}
              repeat={shown.seamRepeat}
              height={deviceSeam.height}
            />
          )
        }
      </CrossFade>
    </View>
  );
});

const styles = StyleSheet.create({
  panel: {
    borderRadius: radius.sm,
    overflow: 'hidden',
    backgroundColor: colors.surface,
    pointerEvents: 'none',
  },
});
