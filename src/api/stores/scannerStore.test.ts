import { forgetPlayer } from '@/api/testing/forgetPlayer';
import { kit, look, progress, scanner, wardrobeLook } from '@/api/testing/records';
import {
  applyScannerProgress,
  applyScannerState,
  applyWornLook,
  dismissScannerLooksGained,
  getScannerLevelState,
  markScannerLooksSeen,
  scannerLookTicket,
  takePreviousViewRadius,
} from './scannerStore';
import { applyStarterKitProgress } from './starterKitStore';

jest.mock('@/platform/files/files');
jest.mock('@/platform/secureStore/secureStore');
beforeEach(forgetPlayer);

const read = (record: Parameters<typeof applyScannerState>[0]) =>
  applyScannerState(record, scannerLookTicket());
const held = () => getScannerLevelState().scanner;
const gained = () => getScannerLevelState().looksGained?.looks.map(({ id }) => id);

test('ignores a response with less experience than the stored one', () => {
  applyScannerProgress(progress(50), { source: 'scan' });
  read(scanner(40, { level: 9 }));
  applyScannerProgress(progress(49, { level: 9 }), { source: 'terrain' });
  expect(held()).toMatchObject({ totalXp: 50, level: 1 });
  read(scanner(50, { viewRadiusM: 700 }));
  expect(held()?.viewRadiusM).toBe(700);
  expect(held()).not.toHaveProperty('gainedXp');
});

test('keeps the scanner if an account response has none, and clears it for null', () => {
  applyScannerProgress(progress(50, { level: 2 }), { source: 'scan' });
  read(undefined);
  expect(getScannerLevelState().levelUp).not.toBeNull();
  read(null);
  expect(getScannerLevelState()).toMatchObject({ scanner: null, levelUp: null });
});

test('reports new levels and looks once, and those of the starter kit separately', () => {
  const unlocked = [{ level: 2, kind: 'VIEW_RADIUS', viewRadiusM: 600 } as const];
  const looksGained = [wardrobeLook('red')];
  const levelled = progress(120, { level: 2, viewRadiusM: 600, unlocked, looksGained });
  read(scanner(90));
  applyScannerProgress(levelled, { source: 'terrain' });
  const { levelUp } = getScannerLevelState();
  expect(levelUp).toMatchObject({
    source: 'terrain',
    levelBefore: 1,
    level: 2,
    viewRadiusM: 600,
    previousViewRadiusM: 500,
  });

  applyScannerProgress(levelled, { source: 'terrain', replayed: true });
  expect([getScannerLevelState().levelUp, gained()]).toEqual([levelUp, ['red']]);

  const reward = progress(300, { level: 3, levelBefore: 2, looksGained: [wardrobeLook('blue')] });
  applyStarterKitProgress(kit(6, { scanner: reward }));
  const { kitLevelUp, looksGained: both } = getScannerLevelState();
  expect(getScannerLevelState().levelUp).toBe(levelUp);
  expect([kitLevelUp?.level, gained()]).toEqual([3, ['red', 'blue']]);
  expect(both?.seq).toBeGreaterThan(kitLevelUp?.seq ?? 0);
  expect(kitLevelUp?.seq).toBeGreaterThan(levelUp?.seq ?? 0);
  dismissScannerLooksGained();
  expect(gained()).toBeUndefined();
});

test('reports no level-up for unlocks without a new level', () => {
  const unlocked = [{ level: 1, kind: 'VIEW_RADIUS', viewRadiusM: 600 } as const];
  applyScannerProgress(progress(20, { unlocked }), { source: 'scan' });
  expect(getScannerLevelState().levelUp).toBeNull();
});

test('animates a larger view radius once, from the first one that was not animated', () => {
  read(scanner(0, { viewRadiusM: 500 }));
  expect(takePreviousViewRadius()).toBeNull();
  read(scanner(10, { viewRadiusM: 600 }));
  read(scanner(20, { viewRadiusM: 700 }));
  expect([takePreviousViewRadius(), takePreviousViewRadius()]).toEqual([500, null]);
});

test('changes the look ticket only when looks are marked as seen for the first time', () => {
  read(scanner(0, { deviceLook: look('plain', true) }));
  const ticket = scannerLookTicket();
  markScannerLooksSeen();
  expect([held()?.deviceLook.hasNew, scannerLookTicket()]).toEqual([false, ticket + 1]);
  markScannerLooksSeen();
  expect(scannerLookTicket()).toBe(ticket + 1);
  applyWornLook(undefined);
  expect(scannerLookTicket()).toBe(ticket + 1);
});
