const radians = (deg: number) => (deg * Math.PI) / 180;

/** Offset from the centre. 0 degrees is up, and angles are clockwise. */
export const radarPointOffset = (deg: number, ratio: number, radius: number) => ({
  dx: Math.sin(radians(deg)) * ratio * radius,
  dy: -Math.cos(radians(deg)) * ratio * radius,
});

/** SVG path of a slice of a disc. */
export function radarSlice(fromDeg: number, toDeg: number, radius: number): string {
  const corner = (deg: number) => {
    const { dx, dy } = radarPointOffset(deg, 1, radius);
    return `${(radius + dx).toFixed(2)} ${(radius + dy).toFixed(2)}`;
  };
  return `M${radius} ${radius}L${corner(fromDeg)}A${radius} ${radius} 0 0 1 ${corner(toDeg)}Z`;
}
