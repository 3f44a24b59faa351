import type { StarterKit, StarterKitItem, StarterKitItemId } from '@/contract/guidance';
import type { Glyph } from '@/foundation/ui/iconNames';

/** Where the key of a goal leads. */
export type StarterKitItemAction = 'map' | 'pouch' | 'album' | 'nearestPoint';
export type KitItemIcon = Glyph;

type Step = {
  kind: StarterKitItem['kind'];
  action: StarterKitItemAction;
  glyph: KitItemIcon;
  doneGlyph: KitItemIcon;
};

const steps: Record<StarterKitItemId, Step> = {
  firstCard: {
    kind: 'firstCard',
    action: 'map',
    glyph: 'ion:sparkles-outline',
    doneGlyph: 'ion:sparkles',
  },
  openStone: {
    kind: 'stoneOpened',
    action: 'pouch',
    glyph: 'mci:diamond-stone',
    doneGlyph: 'mci:diamond-stone',
  },
  pickTarget: {
    kind: 'targetSet',
    action: 'album',
    glyph: 'ion:search-outline',
    doneGlyph: 'ion:search',
  },
  pointScan: {
    kind: 'pointScan',
    action: 'nearestPoint',
    glyph: 'ion:scan-outline',
    doneGlyph: 'ion:scan',
  },
  threeInAlbum: {
    kind: 'albumCells',
    action: 'nearestPoint',
    glyph: 'ion:albums-outline',
    doneGlyph: 'ion:albums',
  },
  openAlbum: {
    kind: 'albumOpened',
    action: 'album',
    glyph: 'ion:hourglass-outline',
    doneGlyph: 'ion:hourglass',
  },
  strongSignal: {
    kind: 'strongSignal',
    action: 'map',
    glyph: 'ion:radio-outline',
    doneGlyph: 'ion:radio',
  },
};
export const STARTER_KIT_ITEM_IDS = Object.keys(steps) as StarterKitItemId[];

/** The step whose texts name the goal. One that this version does not know has those of its kind. */
export const kitItemTextId = ({ id, kind }: Pick<StarterKitItem, 'id' | 'kind'>) =>
  STARTER_KIT_ITEM_IDS.find((known) => known === id) ??
  STARTER_KIT_ITEM_IDS.find((known) => steps[known].kind === kind) ??
  'firstCard';

export const kitItemIcon = (id: StarterKitItemId, done: boolean): KitItemIcon =>
  done ? steps[id].doneGlyph : steps[id].glyph;

export const kitItemAction = (id: StarterKitItemId): StarterKitItemAction => steps[id].action;

type Goals = Pick<StarterKit, 'items' | 'next'>;

/** The goal to reach next. */
export function kitNextItem({ items, next }: Goals): StarterKitItem | null {
  const open = items.filter(({ done }) => !done);
  return open.find(({ id }) => id === next) ?? open[0] ?? null;
}

export const defaultKitSelection = (kit: Goals) => kitNextItem(kit)?.id ?? null;

export const kitCounter = ({ done, total }: Pick<StarterKit, 'done' | 'total'>) =>
  `${done}/${total}`;

type WalkNow = {
  stateKnown: boolean;
  /** A walk is under way. */
  current: boolean;
  /** One has ended, and was not looked at. */
  pendingSummary: boolean;
};

/** The celebration of the finished kit waits until it may come: at once, or after the walk. */
export function kitScreenDue(
  kit: Pick<StarterKit, 'status' | 'screen'> | null,
  { stateKnown, current, pendingSummary }: WalkNow,
  shown: boolean,
): boolean {
  if (shown || kit?.status !== 'closed' || pendingSummary) return false;
  return kit.screen === 'show' || (kit.screen === 'afterWalk' && stateKnown && !current);
}
