import type { Feature, FeatureCollection, Point } from 'geojson';
import type { ReadState } from '@/contract/mapPoints';
import { degreesOf } from '@/points/geo';
import { hash32 } from '@/scan/sweep/mulberry32';
import { MAP_READOUT, scrimOuterEdge } from '../explore/pointSign';
import { geoJsonFeature, geoJsonPoint } from './collections';

/** The progress at which halos stop when motion is reduced. */
export const BREATH_FROZEN_U = 0.5;

/** A stable phase between 0 and 1 for each id, so that neighbours do not pulse in step. */
export const wavePhaseOffset01 = (id: string): number => hash32(id) / 2 ** 32;

export const easeOutCubic = (t: number): number => 1 - (1 - t) ** 3;

/** The fraction of its animation at which a sign that pops in is largest. */
export const grownAt = 0.6;

/** The radius of a disc that grows beyond `r` by `overshoot`, then settles back. `t`: 0 to 1. */
export function popInRadius(t: number, r: number, overshoot: number): number {
  return t < grownAt
    ? (r + overshoot) * easeOutCubic(t / grownAt)
    : r + overshoot * (1 - easeOutCubic((t - grownAt) / (1 - grownAt)));
}

/** The radius and opacity of a pulse at this time. */
export function breathAt(id: string, nowMs: number, frozenU: number | null) {
  const { periodMs, rise, opacityFrom, opacityTo } = MAP_READOUT.breath;
  const turn = ((nowMs % periodMs) / periodMs + wavePhaseOffset01(id)) % 1;
  const u = frozenU ?? easeOutCubic(turn);
  return { rise: rise * u, opacity: opacityFrom + (opacityTo - opacityFrom) * u };
}

export function readoutBreathForPoint(
  id: string,
  nowMs: number,
  sign: { locality: boolean; selected: boolean },
  frozenU: number | null = null,
) {
  const breath = breathAt(id, nowMs, frozenU);
  return {
    haloR: scrimOuterEdge(sign.locality, sign.selected) + breath.rise,
    haloOp: breath.opacity,
  };
}

export type HaloItem = {
  id: string;
  /** A number, or a string that contains one. */
  lng: number | string;
  lat: number | string;
  ink: string;
  readState: ReadState;
  locality: boolean;
  selected: boolean;
};
type Halo = { id: string; ink: string; haloR: number; haloOp: number };

/** The soft discs that expand from the signs of unread points. */
export function buildPoiWaveFeatureCollection(
  items: readonly HaloItem[],
  nowMs: number,
  frozenU: number | null = null,
): FeatureCollection<Point, Halo> {
  const features: Feature<Point, Halo>[] = [];
  for (const item of items) {
    if (item.readState !== 'NOT_STARTED') continue;
    const { id, ink } = item;
    const [lng, lat] = [degreesOf(item.lng), degreesOf(item.lat)];
    if (lng === null || lat === null) continue;
    const halo = { id, ink, ...readoutBreathForPoint(id, nowMs, item, frozenU) };
    features.push(geoJsonFeature(geoJsonPoint(lng, lat), halo));
  }
  return { type: 'FeatureCollection', features };
}
