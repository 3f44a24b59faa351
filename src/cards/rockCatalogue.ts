import type { TextKey } from '@/i18n/textKeys';
import { colors } from '@/tokens/palette';
import type { GrainShape } from './grainShapes';

type RockShift = 'warm' | 'cold' | 'green' | 'darker' | 'lighter' | 'none';

export type RockStyle = {
  /** The tint of the rock's slab. */
  shift: RockShift;
  geometry: GrainShape;
  /** Opacity of the grain, 0 to 1. */
  density: number;
  /** Level of detail of the description, 1 to 3. */
  tier: 1 | 2 | 3;
};

const rock = (
  shift: RockShift,
  geometry: GrainShape,
  density: number,
  tier: 1 | 2 | 3 = 3,
): RockStyle => ({ shift, geometry, density, tier });

const undifferentiated = rock('none', 'none', 0, 1);

export const rocks = {
  UNDIFFERENTIATED: undifferentiated,
  METAMORPHIC_UNDIFF: rock('green', 'chevronsSparse', 0.7, 1),
  SANDSTONE: rock('warm', 'grainsCrossBedding', 1, 2),
  BASALT: rock('cold', 'columns', 1, 2),
  GRANITE: rock('warm', 'mosaicTwoTone', 1, 2),
  SHALE: rock('cold', 'laminae', 0.9),
  LIMESTONE: rock('lighter', 'beds', 0.9),
  GNEISS_SCHIST: rock('green', 'chevronsDense', 1),
  PLUTONIC_MAFIC: rock('green', 'mosaicOneTone', 0.9),
  FELSIC_VOLCANIC: rock('warm', 'lenses', 0.9),
  CONGLOMERATE: rock('warm', 'pebbles', 1),
  MARBLE_QUARTZITE: rock('cold', 'veins', 0.85),
  CHALK: rock('lighter', 'hairline', 0.6),
  CHERT: rock('cold', 'arcs', 0.85),
  EVAPORITE: rock('warm', 'blades', 0.85),
  COAL: rock('darker', 'sheen', 0.9),
};

type RockKey = keyof typeof rocks;

function knownRock(key: string | null | undefined): RockKey | null {
  const upper = (key ?? '').toUpperCase();
  return Object.hasOwn(rocks, upper) ? (upper as RockKey) : null;
}

export function rockStyle(key: string | null | undefined): RockStyle {
  return rocks[knownRock(key) ?? 'UNDIFFERENTIATED'];
}

export function rockLabelKey(key: string | null | undefined): TextKey {
  return `rock.${knownRock(key) ?? 'missing'}`;
}

export function shiftInk(shift: string): string | null {
  switch (shift) {
    case 'warm':
      return colors.shiftWarm;
    case 'cold':
      return colors.shiftCold;
    case 'green':
      return colors.shiftGreen;
    case 'darker':
      return colors.shiftDarker;
    case 'lighter':
      return colors.shiftLighter;
    default:
      return null;
  }
}
