import { posterGeom, posterSeal } from '@/tokens/posterTokens';

const radians = (deg: number) => (deg * Math.PI) / 180;

/** Multiples of `step` below `end`, starting at `first`. */
function steps(step: number, end: number, first = step): number[] {
  const positions: number[] = [];
  if (step <= 0) return positions;
  for (let at = first; at < end; at += step) positions.push(at);
  return positions;
}

const segment = (x1: number, y1: number, x2: number, y2: number) =>
  `M${x1.toFixed(2)} ${y1.toFixed(2)}L${x2.toFixed(2)} ${y2.toFixed(2)}`;

function farthestCorner(cx: number, cy: number, width: number, height: number): number {
  return Math.hypot(Math.max(cx, width - cx), Math.max(cy, height - cy));
}

/** Scales and moves an SVG path that has only absolute commands. */
export function placedPath(path: string, x: number, y: number, scale: number): string {
  let count = 0;
  return path.replace(/[\d.]+/g, (number) => {
    const from = count++ % 2 === 0 ? x : y;
    return (from + Number(number) * scale).toFixed(2);
  });
}

/** The name plate: a box whose top edge rises to the right. */
export function posterPlatePath(width: number, height: number, slant: number): string {
  return `M0 ${slant}L${width} 0L${width} ${height}L0 ${height}Z`;
}

/** Start and end point of a CSS linear gradient over a box. */
export function cssGradientLine(angleDeg: number, width: number, height: number) {
  const x = Math.sin(radians(angleDeg));
  const y = -Math.cos(radians(angleDeg));
  const half = (Math.abs(width * x) + Math.abs(height * y)) / 2;
  return {
    x1: width / 2 - x * half,
    y1: height / 2 - y * half,
    x2: width / 2 + x * half,
    y2: height / 2 + y * half,
  };
}

/** The square grid of the art area, without lines on its edges. */
export function posterGridPath(width: number, height: number): string {
  const step = posterGeom.grid.step * width;
  return [
    ...steps(step, width).map((x) => segment(x, 0, x, height)),
    ...steps(step, height).map((y) => segment(0, y, width, y)),
  ].join('');
}

export function posterGridRadius(width: number, height: number): number {
  const { cx, cy } = posterGeom.grid;
  return farthestCorner(cx * width, cy * height, width, height);
}

/** Radii of the rings on a place's map. The last ring extends beyond every corner. */
export function posterMapRings(width: number, height: number): number[] {
  const { cx, cy, step } = posterGeom.map;
  const reach = farthestCorner(cx * width, cy * height, width, height);
  const ring = step * width;
  const count = ring > 0 ? Math.floor((reach + ring) / ring) : 0;
  return Array.from({ length: count }, (_, index) => (index + 1) * ring);
}

/** The hatching over a cross-section of rock. */
export function posterLayerHatch(width: number, height: number) {
  const { step, diagStep, diagDeg } = posterGeom.layerHatch;
  const slope = radians(Math.abs(diagDeg));
  const rise = Math.tan(slope) * width;
  const spacing = (diagStep * width) / Math.cos(slope);
  return {
    horizontal: steps(step * width, height)
      .map((y) => segment(0, y, width, y))
      .join(''),
    diagonal: steps(spacing, height + rise, 0)
      .map((y) => segment(0, y, width, y - rise))
      .join(''),
  };
}

/** The toothed outline of the seal. The first tooth points straight up. */
export function posterSealPath(size: number): string {
  const { teeth, toothDepth } = posterSeal;
  const outer = size / 2;
  const corners = Array.from({ length: 2 * teeth }, (_, index) => {
    const angle = radians(-90 + (index * 180) / teeth);
    const radius = index % 2 === 0 ? outer : outer * (1 - toothDepth);
    const x = outer + radius * Math.cos(angle);
    const y = outer + radius * Math.sin(angle);
    return `${x.toFixed(2)} ${y.toFixed(2)}`;
  });
  return `M${corners.join('L')}Z`;
}
