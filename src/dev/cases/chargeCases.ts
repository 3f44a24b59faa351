import type { ScanChargeState } from '@/api/stores/scanChargeStore';
import type { Tier } from '@/contract/card';
import type { ScanChargeResult } from '@/contract/scan';
import { memberOf, namesOf } from './memberOf';

export const isDevChargeSceneCase = (caseId: string | null | undefined): caseId is SceneCase =>
  isDevChargeCase(caseId) && caseId.startsWith('scene');

const every = 5;
const plainScanXp = 40;

/** How a scan changed the scan charge. The fifth one brings XP and a stone. */
export const devScanCharge = (
  partial: Partial<ScanChargeResult> & { lit: number },
): ScanChargeResult => {
  const { fifth = false } = partial;
  return {
    counted: true,
    fifth,
    every,
    bonusXp: fifth ? plainScanXp : 0,
    stone: fifth ? 'given' : null,
    ...partial,
  };
};

type Shown = { charge: ScanChargeState; coachPending: boolean };
const lit = (count: number, stonePending = false): ScanChargeState => ({
  status: 'on',
  lit: count,
  every,
  stonePending,
});

const charges = {
  map0: lit(0),
  map2: lit(2),
  map4: lit(4),
  mapLoading: { status: 'loading' },
  mapHint: lit(1),
  mapOff: { status: 'off' },
  pouchPending: lit(0, true),
  sceneIgnite: lit(2),
  sceneFifth: lit(4),
  sceneFifthRare: lit(4),
  sceneFifthAuto: lit(4),
  sceneMiss: lit(4),
  sceneRepeat: lit(2),
  findNormal: lit(3),
  findFifthGiven: lit(0),
  findFifthNoRock: lit(0),
  findFifthTrayFull: lit(0),
  findFifthLevel: lit(0),
  findFifthQuick: lit(0),
  findFifthStudy: lit(0),
  findOffline: lit(3),
} satisfies Record<string, ScanChargeState>;
type DevChargeCase = keyof typeof charges;
export const DEV_CHARGE_CASES = namesOf(charges);
const isDevChargeCase = memberOf(DEV_CHARGE_CASES);

/** The scan charge at the start of the case. */
export const devChargeState = (caseId: string | null | undefined): Shown | undefined =>
  isDevChargeCase(caseId)
    ? { charge: charges[caseId], coachPending: caseId === 'mapHint' }
    : undefined;

/** The pouch case to show, for a case whose stone has not arrived yet. */
export const devChargePouchCase = (caseId: string | null | undefined): 'stones' | null =>
  caseId === 'pouchPending' ? 'stones' : null;

type SceneCase = Extract<DevChargeCase, `scene${string}`>;
type ChargeScene = {
  scanCharge: ScanChargeResult;
  scannedToday: boolean;
  finish: Tier | null;
  drumCase: string;
  gainedXp: number;
};

const scene = (partial: Partial<ChargeScene> & Pick<ChargeScene, 'scanCharge'>): ChargeScene => ({
  scannedToday: false,
  finish: null,
  drumCase: 'four',
  gainedXp: plainScanXp,
  ...partial,
});
const fifth = (partial: Partial<ChargeScene> = {}) =>
  scene({ scanCharge: devScanCharge({ lit: 0, fifth: true }), gainedXp: 80, ...partial });

const scenes: Record<SceneCase, () => ChargeScene> = {
  sceneIgnite: () => scene({ scanCharge: devScanCharge({ lit: 3 }) }),
  sceneFifth: () => fifth(),
  sceneFifthRare: () => fifth({ finish: 'VERY_RARE' }),
  sceneFifthAuto: () => fifth({ drumCase: 'auto' }),
  sceneMiss: () => scene({ scanCharge: devScanCharge({ lit: 1 }) }),
  sceneRepeat: () =>
    scene({ scanCharge: devScanCharge({ lit: 2, counted: false }), scannedToday: true }),
};

/** The scan that a sweep case plays. */
export const devChargeScene = (caseId: string | null | undefined): ChargeScene | undefined =>
  isDevChargeSceneCase(caseId) ? scenes[caseId]() : undefined;
