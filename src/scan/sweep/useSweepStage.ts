import { useMemo } from 'react';
import { useWindowDimensions } from 'react-native';
import { useSafeAreaInsets } from 'react-native-safe-area-context';
import { screenGutter, space } from '@/tokens/layout';
import { scanHeaderHeight, sweepNameSlotHeight, sweepStatusHeight } from '@/tokens/sweep';
import { sweepCreditSlot, sweepGaps, sweepLayout, sweepSceneScale } from './sweepLayout';

/** Sizes of all parts, in pixels of the scene, which may be scaled down as a whole. */
export function useSweepStage() {
  const { width, height } = useWindowDimensions();
  const insets = useSafeAreaInsets();
  const bottom = Math.max(insets.bottom, screenGutter);
  return useMemo(() => {
    const scale = sweepSceneScale(width, height - insets.top - bottom);
    const size = { width: width / scale, height: height / scale };
    const [topEdge, bottomEdge] = [insets.top / scale, bottom / scale];
    const layout = sweepLayout(size.width, size.height - topEdge - bottomEdge - sweepGaps);
    const padTop = topEdge + layout.topPad;
    const probeTop = padTop + scanHeaderHeight + sweepStatusHeight + 2 * space.md;
    const nameSlotTop = probeTop + layout.frameHeight + sweepCreditSlot + space.md;
    const corridorTop = nameSlotTop + sweepNameSlotHeight;
    // Align the picture, the names and the pad, so that the probe is a straight line through all of
    // them.
    const padLeft = screenGutter + layout.railWidth + space.sm;
    return {
      scale,
      size,
      layout,
      probeTop,
      nameSlotTop,
      corridorTop,
      edges: { paddingTop: padTop, paddingBottom: bottomEdge },
      pad: {
        left: padLeft,
        top: corridorTop + layout.corridorHeight,
        width: layout.width,
        height: layout.padHeight,
      },
      geometry: {
        centerX: padLeft + layout.width / 2,
        frameTop: probeTop,
        frameWidth: layout.width,
        frameHeight: layout.frameHeight,
        pictureHeight: layout.pictureHeight,
      },
    };
  }, [width, height, insets.top, bottom]);
}
