import type { DeviceLook, Look } from '@/contract/looks';
import type { ScannerState } from '@/contract/scanner';
import { type DeviceLookColors, deviceLookColors } from '@/foundation/lookColors';

const bare = { id: '', name: '', tokens: {} };
const bareLook: DeviceLook = { body: bare, frame: bare, sticker: null, hasNew: false };

/** The share of the current level that is done; full at the top level. */
export function levelProgress({
  totalXp,
  levelStartXp,
  nextLevelXp,
}: Pick<ScannerState, 'totalXp' | 'levelStartXp' | 'nextLevelXp'>): number {
  const span = (nextLevelXp ?? levelStartXp) - levelStartXp;
  return span > 0 ? (totalXp - levelStartXp) / span : 1;
}

/** What the scanner would wear with this look on. */
export function withLook(worn: DeviceLook | null, { id, name, place, tokens }: Look): DeviceLook {
  return { ...(worn ?? bareLook), [place]: { id, name, tokens } };
}

/** One look on an otherwise plain scanner. */
export const lookAloneColors = (look: Look): DeviceLookColors =>
  deviceLookColors(withLook(null, look));
