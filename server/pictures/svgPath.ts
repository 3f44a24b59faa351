export type Point = [x: number, y: number];

const curveSteps = 12;

/** How many numbers each command takes. */
const argCounts: Record<string, number> = {
  M: 2,
  L: 2,
  H: 1,
  V: 1,
  C: 6,
  S: 4,
  Q: 4,
  T: 2,
  A: 7,
  Z: 0,
};

function* commandsOf(d: string): Generator<[command: string, args: number[]]> {
  for (const [, command = '', text = ''] of d.matchAll(/([a-z])([^a-z]*)/gi)) {
    const count = argCounts[command.toUpperCase()] ?? 0;
    const isArc = command.toUpperCase() === 'A';
    const args = numbersOf(text, isArc);
    if (count === 0) yield [command, []];
    for (let i = 0; count > 0 && i + count <= args.length; i += count) {
      // After the first pair, a move goes on as lines.
      const repeated = i > 0 && command === 'M' ? 'L' : i > 0 && command === 'm' ? 'l' : command;
      yield [repeated, args.slice(i, i + count)];
    }
  }
}

/** The flags of an arc may stand without a gap before the next number. */
function numbersOf(text: string, isArc: boolean): number[] {
  const numbers: number[] = [];
  const pattern = /\s*,?\s*([+-]?(?:\d+\.?\d*|\.\d+)(?:e[+-]?\d+)?)/giy;
  const flag = /\s*,?\s*([01])/y;
  for (let at = 0; ; ) {
    const index = numbers.length % 7;
    const reader = isArc && (index === 3 || index === 4) ? flag : pattern;
    reader.lastIndex = at;
    const found = reader.exec(text);
    if (!found) return numbers;
    numbers.push(Number(found[1]));
    at = reader.lastIndex;
  }
}

function arcPoints(from: Point, args: number[]): Point[] {
  const [rx0 = 0, ry0 = 0, degrees = 0, large = 0, sweep = 0, x = 0, y = 0] = args;
  if (rx0 === 0 || ry0 === 0 || (from[0] === x && from[1] === y)) return [[x, y]];
  const turn = (degrees * Math.PI) / 180;
  const [cos, sin] = [Math.cos(turn), Math.sin(turn)];
  const [dx, dy] = [(from[0] - x) / 2, (from[1] - y) / 2];
  const [px, py] = [cos * dx + sin * dy, cos * dy - sin * dx];
  const grow = Math.sqrt(Math.max(1, (px / rx0) ** 2 + (py / ry0) ** 2));
  const [rx, ry] = [Math.abs(rx0) * grow, Math.abs(ry0) * grow];
  const rest = (rx * ry) ** 2 - (rx * py) ** 2 - (ry * px) ** 2;
  const size = Math.sqrt(Math.max(0, rest / ((rx * py) ** 2 + (ry * px) ** 2)));
  const side = large === sweep ? -size : size;
  const [cpx, cpy] = [(side * rx * py) / ry, (-side * ry * px) / rx];
  const centre: Point = [
    cos * cpx - sin * cpy + (from[0] + x) / 2,
    sin * cpx + cos * cpy + (from[1] + y) / 2,
  ];
  const start = Math.atan2((py - cpy) / ry, (px - cpx) / rx);
  let sweepAngle = Math.atan2((-py - cpy) / ry, (-px - cpx) / rx) - start;
  if (sweep && sweepAngle < 0) sweepAngle += 2 * Math.PI;
  if (!sweep && sweepAngle > 0) sweepAngle -= 2 * Math.PI;
  const steps = Math.max(2, Math.ceil(Math.abs(sweepAngle) * 6));
  return Array.from({ length: steps }, (_, i): Point => {
    if (i === steps - 1) return [x, y];
    const angle = start + (sweepAngle * (i + 1)) / steps;
    const [ex, ey] = [rx * Math.cos(angle), ry * Math.sin(angle)];
    return [centre[0] + cos * ex - sin * ey, centre[1] + sin * ex + cos * ey];
  });
}

function curvePoints(controls: Point[]): Point[] {
  const points: Point[] = [];
  for (let step = 1; step <= curveSteps; step++) {
    const t = step / curveSteps;
    let level = controls;
    while (level.length > 1) {
      level = level.slice(1).map((b, i): Point => {
        const a = level[i] as Point;
        return [a[0] + (b[0] - a[0]) * t, a[1] + (b[1] - a[1]) * t];
      });
    }
    points.push(level[0] as Point);
  }
  return points;
}

/** The outlines of an SVG path as polygons. */
export function pathOutlines(d: string): Point[][] {
  const outlines: Point[][] = [];
  let outline: Point[] = [];
  let at: Point = [0, 0];
  let mirror: Point | null = null;
  let mirrorOf = '';

  for (const [command, args] of commandsOf(d)) {
    const kind = command.toUpperCase();
    const base: Point = command === kind ? [0, 0] : at;
    const point = (i: number): Point => [(args[i] ?? 0) + base[0], (args[i + 1] ?? 0) + base[1]];
    // The first control point of a smooth curve mirrors the last one of the curve before it.
    const smooth = (of: string): Point =>
      mirror && mirrorOf === of ? [2 * at[0] - mirror[0], 2 * at[1] - mirror[1]] : at;
    let added: Point[] = [];
    let control: Point | null = null;

    if (kind === 'M') {
      outline = [point(0)];
      outlines.push(outline);
      at = point(0);
    } else if (kind === 'Z') {
      at = outline[0] ?? at;
      outline = [at];
      outlines.push(outline);
    } else if (kind === 'L') added = [point(0)];
    else if (kind === 'H') added = [[(args[0] ?? 0) + base[0], at[1]]];
    else if (kind === 'V') added = [[at[0], (args[0] ?? 0) + base[1]]];
    else if (kind === 'A') added = arcPoints(at, [...args.slice(0, 5), ...point(5)]);
    else {
      const controls =
        kind === 'C'
          ? [at, point(0), point(2), point(4)]
          : kind === 'S'
            ? [at, smooth('C'), point(0), point(2)]
            : kind === 'Q'
              ? [at, point(0), point(2)]
              : [at, smooth('Q'), point(0)];
      added = curvePoints(controls);
      control = controls.at(-2) ?? null;
    }
    outline.push(...added);
    at = added.at(-1) ?? at;
    mirror = control;
    mirrorOf = kind === 'C' || kind === 'S' ? 'C' : 'Q';
  }
  return outlines.filter((points) => points.length > 2);
}
