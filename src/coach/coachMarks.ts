import { asObject } from '@/contract/asObject';
import { coachMark } from '@/tokens/layout';
import { lineHeight } from '@/tokens/palette';

/** Each coach mark explains one control, once. Sorted by priority. */
export const COACH_ORDER = ['album', 'kit', 'stone', 'goal', 'walk'] as const;
export type CoachMarkId = (typeof COACH_ORDER)[number];
/** The text of a coach mark. Some controls need another one, depending on their state. */
export type CoachTextId = CoachMarkId | 'albumExtra';

/** The preferred side of the plate. "auto" is above the control if there is space. */
type CoachSide = 'over' | 'under' | 'auto';
export const COACH_SIDE: Record<CoachMarkId, CoachSide> = {
  album: 'over',
  kit: 'under',
  stone: 'over',
  goal: 'auto',
  walk: 'under',
};

export type CoachProgress = {
  /** The player has completed the first steps, so coach marks may be shown. */
  armed: boolean;
  /** The player has turned off all coach marks. */
  skipped: boolean;
  done: CoachMarkId[];
};

const isCoachMark = (id: unknown): id is CoachMarkId => COACH_ORDER.some((known) => known === id);

export function readCoachProgress(stored: unknown): CoachProgress {
  const { armed, skipped, done } = asObject(stored);
  return {
    armed: armed === true,
    skipped: skipped === true,
    done: Array.isArray(done) ? done.filter(isCoachMark) : [],
  };
}

/** The first open coach mark whose control is visible. */
export function activeCoach(
  { armed, skipped, done }: CoachProgress,
  inView: (id: CoachMarkId) => boolean,
): CoachMarkId | null {
  if (!armed || skipped) return null;
  return COACH_ORDER.find((id) => !done.includes(id) && inView(id)) ?? null;
}

export const coachNumber = (id: CoachMarkId, done: readonly CoachMarkId[]): number =>
  done.filter((other) => other !== id).length + 1;

const { pad, lines, rowGap } = coachMark;

export const coachPlateHeight = (fontScale: number): number =>
  Math.ceil(2 * pad + lines * lineHeight.body * fontScale + rowGap + lineHeight.buttonSm);

export type Rect = { x: number; y: number; width: number; height: number };

type Place = {
  target: Rect;
  side: CoachSide;
  plateHeight: number;
  plateLeft: number;
  plateWidth: number;
  gap: number;
  safeTop: number;
  screenHeight: number;
  /** The smallest distance between the pointer and the ends of the plate. */
  edge: number;
};

type CoachPlacement = { top: number; nubSide: 'top' | 'bottom'; nubX: number };

export function coachPlacement(place: Place): CoachPlacement {
  const { target, side, plateHeight, plateLeft, plateWidth, gap, edge } = place;
  const above = target.y - gap - plateHeight;
  const below = target.y + target.height + gap;
  const fitsAbove = above >= place.safeTop;
  const fitsBelow = below + plateHeight <= place.screenHeight;
  const goesAbove = {
    over: fitsAbove || !fitsBelow,
    under: fitsAbove && !fitsBelow,
    auto: fitsAbove,
  }[side];
  return {
    top: goesAbove ? above : below,
    nubSide: goesAbove ? 'bottom' : 'top',
    nubX: Math.min(Math.max(target.x + target.width / 2 - plateLeft, edge), plateWidth - edge),
  };
}
