import type { StarterKit, StarterKitItem, StarterKitItemId } from '@/contract/guidance';
import type { Glyph } from '@/foundation/ui/iconNames';

/** The screen that the button of a goal opens. */
export type StarterKitItemAction = 'map' | 'pouch' | 'album' | 'nearestPoint';
type KitItemIcon = Glyph;

type Step = { kind: StarterKitItem['kind']; action: StarterKitItemAction; glyph: KitItemIcon };

const steps = {
  firstCard: { kind: 'firstCard', action: 'map', glyph: 'ion:sparkles' },
  openStone: { kind: 'stoneOpened', action: 'pouch', glyph: 'mci:diamond-stone' },
  pickTarget: { kind: 'targetSet', action: 'album', glyph: 'ion:search' },
  pointScan: { kind: 'pointScan', action: 'nearestPoint', glyph: 'ion:scan' },
  threeInAlbum: { kind: 'albumCells', action: 'nearestPoint', glyph: 'ion:albums' },
  openAlbum: { kind: 'albumOpened', action: 'album', glyph: 'ion:hourglass' },
  strongSignal: { kind: 'strongSignal', action: 'map', glyph: 'ion:radio' },
} as const satisfies Record<StarterKitItemId, Step>;
const STARTER_KIT_ITEM_IDS = Object.keys(steps) as StarterKitItemId[];

/**
 * The goal whose texts are used. For an unknown goal, it is the first known one of the same kind.
 */
export const kitItemTextId = ({ id, kind }: Pick<StarterKitItem, 'id' | 'kind'>) =>
  STARTER_KIT_ITEM_IDS.find((known) => known === id) ??
  STARTER_KIT_ITEM_IDS.find((known) => steps[known].kind === kind) ??
  'firstCard';

/** An outlined icon until the goal is completed. The stone's icon has no such version. */
export function kitItemIcon(id: StarterKitItemId, done: boolean): KitItemIcon {
  const { glyph } = steps[id];
  return done || glyph === 'mci:diamond-stone' ? glyph : `${glyph}-outline`;
}

export const kitItemAction = (id: StarterKitItemId): StarterKitItemAction => steps[id].action;

type Goals = Pick<StarterKit, 'items' | 'next'>;

/** The next goal that is not completed. */
export function kitNextItem({ items, next }: Goals): StarterKitItem | null {
  const open = items.filter(({ done }) => !done);
  return open.find(({ id }) => id === next) ?? open[0] ?? null;
}

export const defaultKitSelection = (kit: Goals) => kitNextItem(kit)?.id ?? null;

export const kitCounter = ({ done, total }: Pick<StarterKit, 'done' | 'total'>) =>
  `${done}/${total}`;

type WalkNow = {
  stateKnown: boolean;
  /** A walk is in progress. */
  current: boolean;
  /** A finished walk has a summary that the player has not seen. */
  pendingSummary: boolean;
};

/**
 * True if the completed goals can be celebrated now. Depending on `screen`, this waits for the end
 * of the walk.
 */
export function kitScreenDue(
  kit: Pick<StarterKit, 'status' | 'screen'> | null,
  { stateKnown, current, pendingSummary }: WalkNow,
  shown: boolean,
): boolean {
  if (shown || kit?.status !== 'closed' || pendingSummary) return false;
  return kit.screen === 'show' || (kit.screen === 'afterWalk' && stateKnown && !current);
}
