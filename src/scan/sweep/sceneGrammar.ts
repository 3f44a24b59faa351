import type { EnvironmentCode } from '@/contract/card';
import { sweepSlabMaxRatio } from '@/tokens/sweep';

/**
 * One stroke in the picture of an environment. Horizontal positions, lengths and widths are
 * fractions of the box's width, vertical positions and heights of its height. Angles are clockwise,
 * in degrees.
 */
export type MotifPrimitive = { alpha: number } & (
  | { kind: 'line'; cx: number; cy: number; len: number; angle?: number }
  | { kind: 'band'; y0: number; y1: number; x0?: number; x1?: number }
  | {
      kind: 'dashRow';
      y: number;
      x0: number;
      x1: number;
      dash: number;
      gap: number;
      phase?: number;
    }
  | { kind: 'dome' | 'wedge'; cx: number; baseY: number; w: number; h: number }
);

/** Land with a sky, a column of water or rock, or only a readout. */
type SweepZone = 'HORIZON' | 'COLUMN' | 'READOUT';
type Band = { y0: number; y1: number; alpha: number };

export const scene = {
  sky: {
    bands: [
      { y0: 0, y1: 0.2, alpha: 0.1 },
      { y0: 0.2, y1: 0.4, alpha: 0.17 },
      { y0: 0.4, y1: 0.58, alpha: 0.26 },
    ] as Band[],
    horizonY: 0.58,
    horizonAlpha: 0.6,
  },
  column: {
    bands: [
      { y0: 0, y1: 0.33, alpha: 0.22 },
      { y0: 0.33, y1: 0.66, alpha: 0.14 },
      { y0: 0.66, y1: 1, alpha: 0.08 },
    ] as Band[],
  },
  strokeWeight: 2,
};

export const sweepZones: Record<SweepZone, { top: number; motif: 'top' | 'full' }> = {
  HORIZON: { top: 0.4, motif: 'top' },
  COLUMN: { top: 0.4, motif: 'full' },
  READOUT: { top: 0.5, motif: 'top' },
};
/** Lower end of the sky in a readout. Below it is the distance that the land has drifted. */
export const sweepReadoutLightRatio = 0.26;

type Grammar = 'HORIZON' | 'COLUMN' | 'STRATA';

const sceneGrammar: Record<EnvironmentCode, Grammar> = {
  REEF: 'HORIZON',
  MARINE_SHALLOW: 'HORIZON',
  MARINE_DEEP: 'COLUMN',
  COASTAL_DELTAIC: 'HORIZON',
  FLUVIAL: 'HORIZON',
  LACUSTRINE: 'HORIZON',
  ARID_CONTINENTAL: 'HORIZON',
  GLACIAL: 'HORIZON',
  SUBMARINE_VOLCANIC: 'COLUMN',
  VOLCANIC_SURFACE: 'HORIZON',
  PLUTONIC_DEPTH: 'COLUMN',
  METAMORPHIC: 'COLUMN',
  SEDIMENTARY_UNDIFFERENTIATED: 'STRATA',
  UNKNOWN: 'HORIZON',
};

const line = (cx: number, cy: number, len: number, alpha: number, angle = 0): MotifPrimitive => ({
  kind: 'line',
  cx,
  cy,
  len,
  alpha,
  angle,
});
const dashRow = (
  y: number,
  [dash, gap]: readonly [number, number],
  alpha: number,
  phase = 0,
): MotifPrimitive => ({ kind: 'dashRow', y, x0: 0.1, x1: 0.9, dash, gap, phase, alpha });
const shape =
  (kind: 'dome' | 'wedge') =>
  (cx: number, baseY: number, w: number, h: number, alpha: number): MotifPrimitive => ({
    kind,
    cx,
    baseY,
    w,
    h,
    alpha,
  });
const dome = shape('dome');
const wedge = shape('wedge');

/** Later strokes are drawn above earlier ones. */
export const sceneMotifs: Record<EnvironmentCode, MotifPrimitive[]> = {
  REEF: [
    dashRow(0.82, [0.08, 0.05], 0.4),
    dome(0.22, 0.82, 0.16, 0.08, 0.3),
    dome(0.48, 0.82, 0.24, 0.12, 0.3),
    dome(0.74, 0.82, 0.12, 0.06, 0.3),
  ],
  MARINE_SHALLOW: [
    dashRow(0.68, [0.1, 0.06], 0.45),
    dashRow(0.76, [0.1, 0.06], 0.3, 0.08),
    line(0.3, 0.64, 0.12, 0.28, 90),
    line(0.62, 0.66, 0.09, 0.2, 90),
    dashRow(0.82, [0.05, 0.03], 0.4),
  ],
  MARINE_DEEP: [
    line(0.46, 0.18, 0.72, 0.5),
    line(0.35, 0.3, 0.5, 0.34),
    line(0.25, 0.42, 0.3, 0.2),
  ],
  COASTAL_DELTAIC: [
    line(0.5, 0.62, 0.92, 0.45, -8),
    line(0.48, 0.72, 0.4, 0.4, 24),
    line(0.47, 0.77, 0.42, 0.35, 38),
    line(0.41, 0.8, 0.4, 0.3, 55),
  ],
  FLUVIAL: [
    line(0.22, 0.74, 0.3, 0.5, 14),
    line(0.51, 0.74, 0.3, 0.5, -14),
    line(0.8, 0.74, 0.3, 0.5, 14),
  ],
  LACUSTRINE: [line(0.5, 0.68, 0.64, 0.6), line(0.5, 0.74, 0.38, 0.3), line(0.5, 0.79, 0.2, 0.18)],
  ARID_CONTINENTAL: [
    dome(0.32, 0.84, 0.48, 0.09, 0.26),
    dome(0.7, 0.84, 0.34, 0.06, 0.2),
    line(0.64, 0.64, 0.12, 0.35),
    line(0.78, 0.6, 0.08, 0.25),
  ],
  GLACIAL: [
    line(0.5, 0.82, 0.84, 0.5),
    wedge(0.34, 0.84, 0.2, 0.18, 0.3),
    wedge(0.58, 0.84, 0.28, 0.26, 0.26),
  ],
  SUBMARINE_VOLCANIC: [
    wedge(0.5, 0.84, 0.32, 0.22, 0.35),
    line(0.5, 0.56, 0.06, 0.5, 90),
    line(0.52, 0.47, 0.06, 0.35, 90),
    line(0.49, 0.38, 0.06, 0.22, 90),
  ],
  VOLCANIC_SURFACE: [
    wedge(0.62, 0.58, 0.34, 0.2, 0.45),
    line(0.55, 0.33, 0.1, 0.45, -35),
    line(0.69, 0.32, 0.09, 0.35, 28),
    line(0.76, 0.66, 0.26, 0.35, 18),
    line(0.5, 0.7, 0.22, 0.28, -14),
    dashRow(0.78, [0.05, 0.03], 0.3),
  ],
  PLUTONIC_DEPTH: [
    line(0.5, 0.26, 0.96, 0.45, -12),
    line(0.36, 0.38, 0.1, 0.35, 30),
    line(0.58, 0.34, 0.08, 0.28, -50),
    line(0.3, 0.58, 0.44, 0.3, 45),
    line(0.66, 0.7, 0.5, 0.24, 45),
    line(0.52, 0.5, 0.34, 0.26, -45),
  ],
  METAMORPHIC: [
    line(0.22, 0.42, 0.3, 0.4, -18),
    line(0.5, 0.42, 0.3, 0.4, 18),
    line(0.78, 0.42, 0.3, 0.4, -18),
    line(0.22, 0.6, 0.3, 0.3, 18),
    line(0.5, 0.6, 0.3, 0.3, -18),
    line(0.78, 0.6, 0.3, 0.3, 18),
  ],
  SEDIMENTARY_UNDIFFERENTIATED: [],
  UNKNOWN: [],
};

/** Accepts a code in upper or lower case. Anything else is unknown. */
export function sceneEnvKey(environment: string | null | undefined): EnvironmentCode {
  const upper = (environment ?? '').toUpperCase();
  return Object.hasOwn(sceneMotifs, upper) ? (upper as EnvironmentCode) : 'UNKNOWN';
}

export function sweepGrammarFor(environment: EnvironmentCode): SweepZone {
  const grammar = sceneGrammar[environment];
  return grammar === 'STRATA' || environment === 'UNKNOWN' ? 'READOUT' : grammar;
}

/** The fraction of the picture above the rock. */
export const sweepTopRatio = (zone: SweepZone): number =>
  Math.max(sweepZones[zone].top, 1 - sweepSlabMaxRatio);
