import type { DeviceLook, Look } from '@/contract/looks';
import type { LevelUnlock, ScannerProgress, ScannerState } from '@/contract/scanner';
import { createPlayerStore } from './createPlayerStore';
import { createReadTicket } from './createReadTicket';

type ScannerProgressSource = 'scan' | 'terrain' | 'stone' | 'study' | 'starterKit';

type ScannerLevelUpEvent = {
  seq: number;
  source: ScannerProgressSource;
  levelBefore: number;
  level: number;
  unlocked: LevelUnlock[];
  viewRadiusM: number;
  /** Null if the radius did not grow. */
  previousViewRadiusM: number | null;
};

type ScannerLooksGainedEvent = { seq: number; looks: Look[] };

export type ScannerLevelState = {
  scanner: ScannerState | null;
  levelUp: ScannerLevelUpEvent | null;
  /** The radius before it grew, until the map has animated the change. */
  previousViewRadiusM: number | null;
  looksGained: ScannerLooksGainedEvent | null;
  /** Separate, because the starter kit shows its own level-up. */
  kitLevelUp: ScannerLevelUpEvent | null;
};

const initial: ScannerLevelState = {
  scanner: null,
  levelUp: null,
  previousViewRadiusM: null,
  looksGained: null,
  kitLevelUp: null,
};

const useScannerStore = createPlayerStore(initial);

const lookTicket = createReadTicket();
let lastSeq = 0;

export const useScannerState = () => useScannerStore((state) => state.scanner);
export const useDeviceLook = () => useScannerStore((state) => state.scanner?.deviceLook ?? null);
export const useScannerLevelUp = () => useScannerStore((state) => state.levelUp);
export const useStarterKitLevelUp = () => useScannerStore((state) => state.kitLevelUp);
export const useScannerLooksGained = () => useScannerStore((state) => state.looksGained);
export const getScannerLevelState = () => useScannerStore.getState();

/** Changes whenever the look changes on this device. */
export const scannerLookTicket = lookTicket.get;

/** Returns the record to store, or null if it is older than the stored one. */
function accept(record: ScannerState, ticket: number | undefined): ScannerState | null {
  const held = useScannerStore.getState().scanner;
  if (!held) return record;
  if (record.totalXp < held.totalXp) return null;
  const lookIsNewer = ticket !== undefined && !lookTicket.isCurrent(ticket);
  return lookIsNewer ? { ...record, deviceLook: held.deviceLook } : record;
}

/** Returns the stored radius if the new one is larger. */
function radiusBefore(record: ScannerState): number | null {
  const held = useScannerStore.getState().scanner;
  return held && record.viewRadiusM > held.viewRadiusM ? held.viewRadiusM : null;
}

export function applyScannerState(record: ScannerState | null | undefined, ticket: number): void {
  if (record === undefined) return;
  if (record === null) {
    useScannerStore.setState(initial);
    return;
  }
  const scanner = accept(record, ticket);
  if (!scanner) return;
  useScannerStore.setState(({ previousViewRadiusM }) => ({
    scanner,
    previousViewRadiusM: previousViewRadiusM ?? radiusBefore(scanner),
  }));
}

export function applyScannerProgress(
  progress: ScannerProgress | null | undefined,
  options: { source: ScannerProgressSource; replayed?: boolean; lookTicket?: number },
): void {
  if (!progress) return;
  const { gainedXp, levelBefore, unlocked, looksGained, ...record } = progress;
  const scanner = accept(record, options.lookTicket);
  if (!scanner) return;

  const { source, replayed = false } = options;
  const { level, viewRadiusM } = scanner;
  const previousViewRadiusM = radiusBefore(scanner);
  const change: Partial<ScannerLevelState> = { scanner };
  if (!replayed && level > levelBefore) {
    lastSeq += 1;
    change[source === 'starterKit' ? 'kitLevelUp' : 'levelUp'] = {
      seq: lastSeq,
      source,
      levelBefore,
      level,
      unlocked,
      viewRadiusM,
      previousViewRadiusM,
    };
  }
  const state = useScannerStore.getState();
  // The report of a scan reads its looks from its own response.
  if (!replayed && source !== 'scan' && looksGained?.length) {
    lastSeq += 1;
    change.looksGained = {
      seq: lastSeq,
      looks: [...(state.looksGained?.looks ?? []), ...looksGained],
    };
  }
  change.previousViewRadiusM = state.previousViewRadiusM ?? previousViewRadiusM;
  useScannerStore.setState(change);
}

export function applyWornLook(deviceLook: DeviceLook | null | undefined): void {
  if (!deviceLook) return;
  lookTicket.renew();
  useScannerStore.setState(({ scanner }) =>
    scanner ? { scanner: { ...scanner, deviceLook } } : {},
  );
}

export function markScannerLooksSeen(): void {
  const look = useScannerStore.getState().scanner?.deviceLook;
  if (look?.hasNew) applyWornLook({ ...look, hasNew: false });
}

/** Returns the radius to animate from, and clears it. */
export function takePreviousViewRadius(): number | null {
  const { previousViewRadiusM } = useScannerStore.getState();
  if (previousViewRadiusM !== null) useScannerStore.setState({ previousViewRadiusM: null });
  return previousViewRadiusM;
}

export const dismissScannerLevelUp = () => useScannerStore.setState({ levelUp: null });
export const dismissStarterKitLevelUp = () => useScannerStore.setState({ kitLevelUp: null });
export const dismissScannerLooksGained = () => useScannerStore.setState({ looksGained: null });
