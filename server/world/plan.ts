import type { Position } from './position.ts';

/**
 * The world is laid out on flat sheets, in metres. A sheet is one degree of latitude high and
 * goes around the earth.
 */
export type PlanPoint = { sheet: number; x: number; y: number };

export const metresPerDegree = 111_320;
const firstEdge = 0.37;

const widthFactor = (sheet: number) =>
  metresPerDegree * Math.max(0.02, Math.cos(((sheet + firstEdge + 0.5) * Math.PI) / 180));

export const sheetOf = (lat: number): number => Math.floor(lat - firstEdge);

export function toPlan({ lat, lng }: Position, sheet = sheetOf(lat)): PlanPoint {
  return { sheet, x: lng * widthFactor(sheet), y: (lat - sheet - firstEdge) * metresPerDegree };
}

export function toPosition({ sheet, x, y }: PlanPoint): Position {
  return { lat: sheet + firstEdge + y / metresPerDegree, lng: x / widthFactor(sheet) };
}
