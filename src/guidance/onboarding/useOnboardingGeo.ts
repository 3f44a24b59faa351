import { useCallback, useEffect, useRef, useState } from 'react';
import { markGeoPermissionSettled } from '@/asks/geoPermissionGateStore';
import { appState } from '@/platform/appState/appState';
import { location } from '@/platform/location/location';
import { openAppSettings, switchLocationOn } from '@/position/locationSettingsActions';
import type { OnboardingGeoStatus } from './onboardingModel';

/** A refusal counts once the player was asked here: one of earlier days is asked about anew. */
async function readStatus(asked: boolean): Promise<OnboardingGeoStatus> {
  const servicesOn = await location.servicesEnabled().catch(() => true);
  const permission = await location.getPermission().catch(() => null);
  if (!permission) return 'ask';
  // The area alone is a beginning; the first scan asks for the precise place.
  if (permission.status === 'granted' || permission.status === 'approximate') {
    return servicesOn ? 'granted' : 'off';
  }
  if (!asked) return 'ask';
  return permission.canAskAgain ? 'denied' : 'blocked';
}

async function askForPrecise(): Promise<void> {
  const held = await location.getPermission().catch(() => null);
  if (held?.status === 'approximate') await location.requestPermission().catch(() => null);
}

/** Whether the phone tells the game where it is, also after the player was in its settings. */
export function useOnboardingGeo() {
  const [status, setStatus] = useState<OnboardingGeoStatus>('checking');
  const asked = useRef(false);
  const precise = useRef<Promise<void>>(undefined);

  const recheck = useCallback(async () => {
    const now = await readStatus(asked.current);
    setStatus(now);
    return now;
  }, []);

  useEffect(() => {
    void recheck();
    const ends = [
      appState.subscribe((state) => {
        if (state === 'active') void recheck();
      }),
      location.watchSwitches(() => void recheck()),
    ];
    return () => {
      for (const end of ends) end();
    };
  }, [recheck]);

  const request = async () => {
    asked.current = true;
    await location.requestPermission().catch(() => null);
    markGeoPermissionSettled();
    await recheck();
  };

  /** To scan takes more than the area. Asked once: whoever keeps to the area goes on without. */
  const requestPrecise = () => {
    precise.current ??= askForPrecise();
    return precise.current;
  };

  const openSettings = async () => {
    if (status !== 'off') return openAppSettings();
    await switchLocationOn();
    await recheck();
  };

  return { status, recheck, request, requestPrecise, openSettings };
}
