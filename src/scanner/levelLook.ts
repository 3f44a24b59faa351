import type { DeviceLook, Look } from '@/contract/looks';
import type { ScannerState } from '@/contract/scanner';
import { type DeviceLookColors, deviceLookColors } from '@/foundation/lookColors';

const bare = { id: '', name: '', tokens: {} };
const bareLook: DeviceLook = { body: bare, frame: bare, sticker: null, hasNew: false };

/** Progress in the current level, 0 to 1. Always 1 at the top level. */
export function levelProgress({
  totalXp,
  levelStartXp,
  nextLevelXp,
}: Pick<ScannerState, 'totalXp' | 'levelStartXp' | 'nextLevelXp'>): number {
  const span = (nextLevelXp ?? levelStartXp) - levelStartXp;
  return span > 0 ? (totalXp - levelStartXp) / span : 1;
}

/** The scanner's look after putting on this item. */
export function withLook(worn: DeviceLook | null, { id, name, place, tokens }: Look): DeviceLook {
  return { ...(worn ?? bareLook), [place]: { id, name, tokens } };
}

/** Colours of a plain scanner with only this look. */
export const lookAloneColors = (look: Look): DeviceLookColors =>
  deviceLookColors(withLook(null, look));
