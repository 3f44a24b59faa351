import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import {
  createSweepRun,
  type SweepDrawing,
  type SweepRun,
  type SweepRunOptions,
} from './sweepRunStore';

export type SweepScene = SweepRun & SweepDrawing;

/** Creates one sweep that lives as long as the scene is mounted. */
export function useScanSweep(props: SweepRunOptions): SweepScene {
  const { target, answer, answerLost, drum, bright } = props;
  const latest = useRef(props);
  useEffect(() => {
    latest.current = props;
  });
  const [run] = useState(() =>
    createSweepRun({
      ...props,
      onFirstPass: () => latest.current.onFirstPass(),
      onDone: (take) => latest.current.onDone(take),
    }),
  );

  useEffect(() => {
    run.open();
    return run.close;
  }, [run]);
  useEffect(
    () => run.learn({ answer, answerLost, drum, bright }),
    [run, answer, answerLost, drum, bright],
  );
  useEffect(() => run.retarget(target), [run, target]);

  return { ...run, ...useStore(run.drawing) };
}
