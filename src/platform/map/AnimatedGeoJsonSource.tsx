import type { FeatureCollection } from 'geojson';
import { useContext, useEffect, useRef, useState } from 'react';
import { monotonicNow } from '@/platform/clock/clock';
import { appState } from '../appState/appState';
import { MapSource } from './MapSource';
import { MapCoveredContext } from './mapCovered';
import type { AnimatedGeoJsonSourceProps, MapSourceHandle } from './mapTypes';

const nothing: FeatureCollection = { type: 'FeatureCollection', features: [] };

/**
 * Pause between frames of slow animations. It skips two of three frames without a visible
 * difference.
 */
const calmFrameMs = 50;

const calmDraws = new Set<() => void>();
let isCalmFrameDue = false;

function drawCalmFrame(): void {
  isCalmFrameDue = false;
  // A draw can cancel another one.
  for (const draw of [...calmDraws]) if (calmDraws.delete(draw)) draw();
}

/**
 * Calls `draw` in the next frame, and returns a function that cancels the call. All slow animations
 * share their frames: each separate frame would make React Native commit the whole map again.
 */
function inNextFrame(draw: () => void, calm: boolean): () => void {
  if (!calm) {
    const frame = requestAnimationFrame(draw);
    return () => cancelAnimationFrame(frame);
  }
  calmDraws.add(draw);
  if (!isCalmFrameDue) setTimeout(() => requestAnimationFrame(drawCalmFrame), calmFrameMs);
  isCalmFrameDue = true;
  return () => void calmDraws.delete(draw);
}

/**
 * A source that calls `compute` for new data in every frame. It stops while it is inactive, after
 * `compute` has returned null, while the map is covered, and while the app is in the background.
 */
export function AnimatedGeoJsonSource(props: AnimatedGeoJsonSourceProps) {
  const { active, compute, idleData = nothing, restartKey, calm = false, ...source } = props;
  const covered = useContext(MapCoveredContext);
  const running = active && !covered;
  const handle = useRef<MapSourceHandle>(null);
  const latest = useRef({ compute, idleData });
  latest.current = { compute, idleData };
  const [firstData] = useState(idleData);
  const ended = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key restarts the animation
  useEffect(() => {
    if (!running) return;
    let cancel = () => {};
    ended.current = false;
    const show = (data: FeatureCollection) => handle.current?.setData(data);
    const draw = () => {
      const data = latest.current.compute(monotonicNow());
      show(data ?? latest.current.idleData);
      ended.current = data === null;
      if (ended.current) return;
      cancel = inNextFrame(draw, calm);
    };
    if (appState.isActive()) draw();
    const stopFollowing = appState.subscribe((state) => {
      cancel();
      if (state === 'active' && !ended.current) draw();
    });
    return () => {
      stopFollowing();
      cancel();
    };
  }, [running, restartKey, calm]);

  // Must follow the effect above, or idle data would flash when an animation starts.
  useEffect(() => {
    if (!active || ended.current) handle.current?.setData(idleData);
  }, [active, idleData]);

  return <MapSource ref={handle} moving data={firstData} {...source} />;
}
