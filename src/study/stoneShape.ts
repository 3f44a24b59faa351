import { homeCall } from '@/tokens/screens';

const { radii, aspect } = homeCall.stone;
const [topLeft, topRight, bottomRight, bottomLeft] = radii;

/** Irregular corner radii, as fractions of the width, because no stone is perfectly round. */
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
