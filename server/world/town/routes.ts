import { toPlan, toPosition } from '../plan.ts';
import type { Position } from '../position.ts';
import {
  type Line,
  type Quarter,
  quarter,
  quarterSizeM,
  quartersAstray,
  type Spot,
} from './quarter.ts';

/** Graph of the town's crossings, for walking routes. */
type Net = Map<string, { at: Spot; next: Map<string, number> }>;

const keyOf = ([x, y]: Spot) => `${Math.round(x)}:${Math.round(y)}`;
const length = (a: Spot, b: Spot) => Math.hypot(a[0] - b[0], a[1] - b[1]);

function join(net: Net, a: Spot, b: Spot): void {
  const [from, to] = [keyOf(a), keyOf(b)];
  if (from === to) return;
  for (const [key, at, other] of [
    [from, a, to],
    [to, b, from],
  ] as const) {
    const node = net.get(key) ?? { at, next: new Map<string, number>() };
    node.next.set(other, length(a, b));
    net.set(key, node);
  }
}

/**
 * How far along a line a position is, from 0 to 1, or null if it is not on the line. Works only for
 * lines along an axis.
 */
function shareOn({ from, to }: Line, [u, v]: Spot): number | null {
  const alongU = from[1] === to[1];
  if (!alongU && from[0] !== to[0]) return null;
  const [at, start, end, off] = alongU
    ? [u, from[0], to[0], v - from[1]]
    : [v, from[1], to[1], u - from[0]];
  const share = (at - start) / (end - start);
  return Math.abs(off) < 1e-9 && share > -1e-9 && share < 1 + 1e-9 ? share : null;
}

type Stop = { share: number; at: Spot };
/** The positions on each street where others cross it. */
type Meetings = { avenues: readonly (readonly [key: string, stops: Stop[]])[]; streets: Stop[][] };

function meetingsOf({ column, row, streets, paths, at }: Quarter): Meetings {
  const sides: readonly (readonly [string, Line])[] = [
    [`row:${row}:${column}`, { from: [0, 0], to: [1, 0] }],
    [`row:${row + 1}:${column}`, { from: [0, 1], to: [1, 1] }],
    [`column:${column}:${row}`, { from: [0, 0], to: [0, 1] }],
    [`column:${column + 1}:${row}`, { from: [1, 0], to: [1, 1] }],
  ];
  const inner: Line[] = [...streets, ...paths];
  const ends: Spot[] = [];
  for (const { from, to } of [...inner, ...sides.map(([, side]) => side)]) ends.push(from, to);
  const stopsOn = (line: Line) => {
    const stops: Stop[] = [];
    for (const spot of ends) {
      const share = shareOn(line, spot);
      if (share !== null) stops.push({ share, at: at(spot[0], spot[1]) });
    }
    // A diagonal path meets others only at its ends.
    if (stops.length > 0) return stops;
    return [line.from, line.to].map(([u, v], share): Stop => ({ share, at: at(u, v) }));
  };
  return {
    avenues: sides.map(([key, side]) => [key, stopsOn(side)] as const),
    streets: inner.map(stopsOn),
  };
}

const kept = new WeakMap<Quarter, Meetings>();

/** Avenues get crossings from the quarters on both sides, so they are connected last. */
function addQuarter(net: Net, avenues: Map<string, Stop[]>, home: Quarter): void {
  const meetings = kept.get(home) ?? meetingsOf(home);
  kept.set(home, meetings);
  for (const [key, stops] of meetings.avenues) {
    avenues.set(key, [...(avenues.get(key) ?? []), ...stops]);
  }
  for (const stops of meetings.streets) joinInOrder(net, stops);
}

function joinInOrder(net: Net, stops: Stop[]): void {
  const sorted = [...stops].sort((a, b) => a.share - b.share);
  for (const [i, stop] of sorted.entries()) {
    const before = sorted[i - 1];
    if (before) join(net, before.at, stop.at);
  }
}

function nearest(net: Net, spot: Spot): string | null {
  let best: string | null = null;
  let shortest = Number.POSITIVE_INFINITY;
  for (const [key, { at }] of net) {
    const distance = length(at, spot);
    if (distance < shortest) [best, shortest] = [key, distance];
  }
  return best;
}

/** A* search for the shortest route. */
function shortestWay(net: Net, start: string, goal: string): Spot[] | null {
  const goalAt = net.get(goal)!.at;
  const walked = new Map([[start, 0]]);
  const cameFrom = new Map<string, string>();
  const open = new Map([[start, length(net.get(start)!.at, goalAt)]]);
  while (open.size > 0) {
    let here = '';
    let least = Number.POSITIVE_INFINITY;
    for (const [key, cost] of open) if (cost < least) [here, least] = [key, cost];
    if (here === goal) {
      const way: Spot[] = [];
      for (let key: string | undefined = goal; key; key = cameFrom.get(key)) {
        way.unshift(net.get(key)!.at);
      }
      return way;
    }
    open.delete(here);
    for (const [next, step] of net.get(here)!.next) {
      const total = walked.get(here)! + step;
      if (total >= (walked.get(next) ?? Number.POSITIVE_INFINITY)) continue;
      walked.set(next, total);
      cameFrom.set(next, here);
      open.set(next, total + length(net.get(next)!.at, goalAt));
    }
  }
  return null;
}

const longestRouteQuarters = 12;

/** A walking route along the town's streets, or null if the positions are too far apart. */
export function footRoute(from: Position, to: Position): Position[] | null {
  if (Math.abs(to.lng - from.lng) <= 180) return routeOnOneSide(from, to);
  // No street crosses the 180th meridian, where the sheet's ends meet. So join a route up to it and
  // one from there.
  const edge = 180 * Math.sign(from.lng);
  const [before, after] = [180 - Math.abs(from.lng), 180 - Math.abs(to.lng)];
  const lat = from.lat + (to.lat - from.lat) * (before / (before + after || 1));
  const there = routeOnOneSide(from, { lat, lng: edge });
  const onwards = there && routeOnOneSide({ lat, lng: -edge }, to);
  return onwards && [...there, ...onwards];
}

function routeOnOneSide(from: Position, to: Position): Position[] | null {
  const start = toPlan(from);
  const end = toPlan(to, start.sheet);
  const column = (x: number) => Math.floor(x / quarterSizeM);
  const columns = [column(start.x), column(end.x)].sort((a, b) => a - b) as [number, number];
  const rows = [column(start.y), column(end.y)].sort((a, b) => a - b) as [number, number];
  if (columns[1] - columns[0] > longestRouteQuarters || rows[1] - rows[0] > longestRouteQuarters) {
    return null;
  }
  const margin = 1 + quartersAstray;
  const net: Net = new Map();
  const avenues = new Map<string, Stop[]>();
  for (let c = columns[0] - margin; c <= columns[1] + margin; c++) {
    for (let r = rows[0] - margin; r <= rows[1] + margin; r++) {
      addQuarter(net, avenues, quarter(start.sheet, c, r));
    }
  }
  for (const stops of avenues.values()) joinInOrder(net, stops);
  const first = nearest(net, [start.x, start.y]);
  const last = nearest(net, [end.x, end.y]);
  const way = first && last ? shortestWay(net, first, last) : null;
  if (!way) return null;
  const positionOf = ([x, y]: Spot): Position => {
    const { lat, lng } = toPosition({ sheet: start.sheet, x, y });
    return { lat, lng: Math.max(-180, Math.min(180, lng)) };
  };
  return [from, ...trimmed(way, [start.x, start.y], [end.x, end.y]).map(positionOf), to];
}

/** Removes detours at both ends: nobody walks past a corner and back again. */
function trimmed(way: Spot[], start: Spot, end: Spot): Spot[] {
  const result = [...way];
  while (result.length > 1 && length(start, result[1]!) < length(result[0]!, result[1]!)) {
    result.shift();
  }
  while (
    result.length > 1 &&
    length(end, result.at(-2)!) < length(result.at(-1)!, result.at(-2)!)
  ) {
    result.pop();
  }
  return result;
}
