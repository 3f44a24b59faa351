import type { Position } from './position.ts';

/**
 * A position on a flat sheet, in metres. Each sheet covers one degree of latitude, all around the
 * earth.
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
