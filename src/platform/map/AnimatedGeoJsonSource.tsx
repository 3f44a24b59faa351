import type { FeatureCollection } from 'geojson';
import { useContext, useEffect, useRef, useState } from 'react';
import { steadyNow } from '@/platform/clock/clock';
import { appState } from '../appState/appState';
import { MapSource } from './MapSource';
import { MapCoveredContext } from './mapCovered';
import type { AnimatedGeoJsonSourceProps, MapSourceHandle } from './mapTypes';

/** Slow, endless motion looks the same at this pace, and leaves the phone two frames of three. */
const calmFrameMs = 50;

/**
 * A source that asks its owner for new data before every frame. Nothing runs while it is inactive,
 * after `compute` has given null, while the map is covered, or while the app is in the background.
 */
export function AnimatedGeoJsonSource(props: AnimatedGeoJsonSourceProps) {
  const { active, compute, idleData, restartKey, calm = false, ...source } = props;
  const covered = useContext(MapCoveredContext);
  const running = active && !covered;
  const handle = useRef<MapSourceHandle>(null);
  const latest = useRef({ compute, idleData });
  latest.current = { compute, idleData };
  const [firstData] = useState(idleData);
  const ended = useRef(false);

  // biome-ignore lint/correctness/useExhaustiveDependencies: a new key starts the animation again.
  useEffect(() => {
    if (!running) return;
    let frame = 0;
    let timer: ReturnType<typeof setTimeout> | undefined;
    ended.current = false;
    const show = (data: FeatureCollection) => handle.current?.setData(data);
    const next = () => {
      frame = requestAnimationFrame(draw);
    };
    const draw = () => {
      const data = latest.current.compute(steadyNow());
      show(data ?? latest.current.idleData);
      ended.current = data === null;
      if (ended.current) return;
      if (calm) timer = setTimeout(next, calmFrameMs);
      else next();
    };
    const pause = () => {
      cancelAnimationFrame(frame);
      clearTimeout(timer);
    };
    if (appState.isActive()) draw();
    const stopFollowing = appState.subscribe((state) => {
      pause();
      if (state === 'active' && !ended.current) draw();
    });
    return () => {
      stopFollowing();
      pause();
    };
  }, [running, restartKey, calm]);

  // After the effect above, so that nothing idle flashes up where an animation just starts.
  useEffect(() => {
    if (!active || ended.current) handle.current?.setData(idleData);
  }, [active, idleData]);

  return <MapSource ref={handle} moving data={firstData} {...source} />;
}
