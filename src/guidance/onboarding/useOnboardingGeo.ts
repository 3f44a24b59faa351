import { useCallback, useEffect, useRef, useState } from 'react';
import { markGeoPermissionSettled } from '@/asks/geoPermissionGateStore';
import { appState } from '@/platform/appState/appState';
import { location } from '@/platform/location/location';
import { openAppSettings, switchLocationOn } from '@/position/locationSettingsActions';
import type { OnboardingGeoStatus } from './onboardingModel';

/**
 * A refusal counts only if the player was asked in this introduction. After an earlier one, the app
 * asks again.
 */
async function readStatus(asked: boolean): Promise<OnboardingGeoStatus> {
  const servicesOn = await location.servicesEnabled().catch(() => true);
  const permission = await location.getPermission().catch(() => null);
  if (!permission) return 'ask';
  // An approximate location is enough here. The app asks for the precise one before the first scan.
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

/** The location status, updated when the player returns from the system settings. */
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

  /**
   * Asks once for the precise location, which a scan needs. The introduction continues whatever the
   * player chooses.
   */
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
