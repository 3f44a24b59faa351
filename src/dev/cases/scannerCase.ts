import type { WornLook } from '@/contract/looks';
import type { ScannerState } from '@/contract/scanner';
import { colors } from '@/tokens/palette';

export const plainLook: WornLook = { id: 'dev', name: 'dev', tokens: {} };

export const devScanner = (changes: Partial<ScannerState> = {}): ScannerState => ({
  level: 5,
  totalXp: 1180,
  levelStartXp: 1000,
  nextLevelXp: 1400,
  xpToNext: 220,
  viewRadiusM: 1020,
  deviceLook: {
    body: plainLook,
    frame: plainLook,
    sticker: {
      id: 'firstDaySticker',
      name: 'Первый день',
      tokens: { fill: colors.confirmedInk, ink: colors.plateKnockout, glyph: 'ion:sunny' },
    },
    hasNew: false,
  },
  nextLook: null,
  nextUnlocks: [],
  ...changes,
});
