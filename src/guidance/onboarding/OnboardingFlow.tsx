import { useEffect, useEffectEvent, useMemo, useRef, useState } from 'react';
import { useTranslation } from 'react-i18next';
import type { MapPointsAnswer } from '@/contract/mapPoints';
import { useBackHandler } from '@/foundation/ui/useBackHandler';
import { OnboardingFrame } from './OnboardingFrame';
import { writeOnboardingIntroSeen } from './onboardingGateStore';
import type { OnboardingInvite } from './onboardingInvite';
import {
  type OnboardingAction,
  type OnboardingDoneReason,
  type OnboardingMode,
  type OnboardingStep,
  onboardingModel,
} from './onboardingModel';
import type { OnboardingPlaceState } from './placeHere';
import { type PlaceReading, readPlaceHere } from './placeReadingActions';
import { useOnboardingGeo } from './useOnboardingGeo';

type Props = {
  mode: OnboardingMode;
  /** Called only once. */
  onDone: (reason: OnboardingDoneReason) => void;
  /** Without it, the introduction offers no sign-in. */
  onSignIn?: () => void;
  /** Shown in the first step. */
  invite: OnboardingInvite;
  /** The player has an account. */
  signedIn?: boolean;
  /**
   * Called with the points around the player, which are in the same response. The map can then show
   * them immediately.
   */
  onPoints?: (answer: MapPointsAnswer) => void;
};

/**
 * The introduction in three steps: the game, the location permission, and the ground under the
 * player.
 */
export function OnboardingFlow(props: Props) {
  const { mode, onDone, onSignIn, invite, signedIn = false, onPoints } = props;
  const { t } = useTranslation();
  const geo = useOnboardingGeo();
  const [stored, setStored] = useState<OnboardingStep>(1);
  const account = useSignInHere(signedIn);
  const step = shownStep(stored, geo.status === 'granted', account.isNew);
  const place = usePlaceHere({ active: step === 3, mode, onPoints });

  const finished = useRef(false);
  const finish = (reason: OnboardingDoneReason) => {
    if (finished.current) return;
    finished.current = true;
    if (mode === 'first') void writeOnboardingIntroSeen();
    onDone(reason);
  };

  // A player who signs in here already knows the game, so the introduction ends.
  const isThrough = account.isNew && geo.status === 'granted';
  // biome-ignore lint/correctness/useExhaustiveDependencies: runs only when `isThrough` changes
  useEffect(() => {
    if (isThrough) finish('signedIn');
  }, [isThrough]);

  const goBack = () => {
    account.forget();
    // With the permission granted, step 2 would immediately continue to step 3.
    setStored(step === 3 && geo.status !== 'granted' ? 2 : 1);
  };
  useBackHandler(step > 1, goBack);

  const actions: Record<OnboardingAction, () => void> = {
    start: async () => setStored((await geo.recheck()) === 'granted' ? 3 : 2),
    signIn: () => {
      account.expect();
      onSignIn?.();
    },
    geoRequest: geo.request,
    geoSettings: geo.openSettings,
    scanHere: async () => {
      if (place.state.kind !== 'ready') return;
      await geo.requestPrecise();
      finish('scanHere');
    },
    toPoint: () => finish('toPoint'),
    toMap: () => finish('map'),
    retry: place.retry,
  };

  const canSignIn = onSignIn !== undefined;
  const model = useMemo(
    () => onboardingModel(t, { step, mode, canSignIn, geo: geo.status, place: place.state }),
    [t, step, mode, canSignIn, geo.status, place.state],
  );
  return (
    <OnboardingFrame
      model={model}
      invite={step === 1 ? invite : undefined}
      onAction={(action) => actions[action]()}
    />
  );
}

function shownStep(stored: OnboardingStep, located: boolean, signedInHere: boolean) {
  const step = stored === 1 && signedInHere ? 2 : stored;
  return step === 2 && located && !signedInHere ? 3 : step;
}

/** True if the player has signed in during the introduction, not before it. */
function useSignInHere(signedIn: boolean) {
  const [isNew, setNew] = useState(false);
  const expected = useRef(false);
  const last = useRef(signedIn);
  useEffect(() => {
    if (signedIn === last.current) return;
    last.current = signedIn;
    if (signedIn && expected.current) setNew(true);
  }, [signedIn]);
  return {
    isNew,
    expect: () => {
      expected.current = true;
    },
    forget: () => setNew(false),
  };
}

const loading: OnboardingPlaceState = { kind: 'loading', slow: false };

type Options = {
  active: boolean;
  mode: OnboardingMode;
  onPoints?: (answer: MapPointsAnswer) => void;
};

/** The ground under the player, loaded while `active`. */
function usePlaceHere({ active, mode, onPoints }: Options) {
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
