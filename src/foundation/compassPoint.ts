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

export type CompassPoint = (typeof points)[number];

/** The nearest of the sixteen points to a bearing clockwise from north. */
export function compassPoint(bearingDeg: number): CompassPoint {
  const turn = ((bearingDeg % 360) + 360) % 360;
  return points[Math.round(turn / (360 / points.length)) % points.length] ?? 'n';
}

export const compassI18nKey = (bearingDeg: number) => `compass.${compassPoint(bearingDeg)}`;

export const compassShortI18nKey = (bearingDeg: number) =>
  `compass.short.${compassPoint(bearingDeg)}`;
