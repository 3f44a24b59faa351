import { homeCall } from '@/tokens/screens';

const { radii, aspect } = homeCall.stone;
const [topLeft, topRight, bottomRight, bottomLeft] = radii;

/** No stone is round: each corner has a share of the width of its own. */
export const stoneCorners = (width: number) => ({
  borderTopLeftRadius: topLeft * width,
  borderTopRightRadius: topRight * width,
  borderBottomRightRadius: bottomRight * width,
  borderBottomLeftRadius: bottomLeft * width,
});

export const stoneBox = (width: number) => ({
  width,
  height: width * aspect,
  ...stoneCorners(width),
});
