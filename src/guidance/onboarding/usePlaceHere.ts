import { useEffect, useEffectEvent, useRef, useState } from 'react';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import type { OnboardingMode } from './onboardingModel';
import type { OnboardingPlaceState } from './placeHere';
import { type PlaceReading, readPlaceHere } from './placeReadingActions';

const loading: OnboardingPlaceState = { kind: 'loading', slow: false };

type Options = {
  active: boolean;
  mode: OnboardingMode;
  onPoints?: (answer: MapPointsAnswer) => void;
};

/** The ground under the player, loaded while `active`. */
export function usePlaceHere({ active, mode, onPoints }: Options) {
  const [state, setState] = useState(loading);
  const reading = useRef<PlaceReading>(null);
  const takePoints = useEffectEvent((answer: MapPointsAnswer) => onPoints?.(answer));

  useEffect(() => {
    if (!active) return;
    const begun = readPlaceHere({
      mode,
      show: setState,
      onPoints: (answer) => takePoints(answer),
    });
    reading.current = begun;
    return () => {
      begun.stop();
      setState(loading);
    };
  }, [active, mode]);

  return { state, retry: () => reading.current?.retry() };
}
