import { useEffect, useRef, useState } from 'react';
import { useStore } from 'zustand';
import type { SceneTarget } from './sceneTarget';
import {
  createSweepRun,
  type SweepDrawing,
  type SweepInputs,
  type SweepRun,
} from './sweepRunStore';
import type { SweepTake } from './sweepState';

export type SweepScene = SweepRun & SweepDrawing;

type Props = SweepInputs & {
  target: SceneTarget;
  screenReader: boolean;
  /** Each is called once. */
  onFirstPass: () => void;
  onDone: (take: SweepTake) => void;
};

/** Creates one sweep that lives as long as the scene is mounted. */
export function useScanSweep(props: Props): SweepScene {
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
