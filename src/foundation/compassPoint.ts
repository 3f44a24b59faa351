const points = [
  'n',
  'nne',
  'ne',
  'ene',
  'e',
  'ese',
  'se',
  'sse',
  's',
  'ssw',
  'sw',
  'wsw',
  'w',
  'wnw',
  'nw',
  'nnw',
] as const;

const eighths = ['N', 'NE', 'E', 'SE', 'S', 'SW', 'W', 'NW'] as const;

/** Returns the evenly spaced direction that is nearest to a bearing, clockwise from north. */
function nearest<Point>(directions: readonly Point[], bearingDeg: number): Point {
  const turn = ((bearingDeg % 360) + 360) % 360;
  const step = Math.round((turn / 360) * directions.length) || 0;
  return directions[step % directions.length] as Point;
}

export const compassPoint = (bearingDeg: number): (typeof points)[number] =>
  nearest(points, bearingDeg);

export const compassEighth = (bearingDeg: number) => nearest(eighths, bearingDeg);

export const compassI18nKey = (bearingDeg: number) =>
  `compass.${compassPoint(bearingDeg)}` as const;

export const compassShortI18nKey = (bearingDeg: number) =>
  `compass.short.${compassPoint(bearingDeg)}` as const;
