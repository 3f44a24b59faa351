import type { StarterKit, StarterKitItem, StarterKitItemId } from '@/contract/guidance';

const stepOfKind: Record<StarterKitItem['kind'], StarterKitItemId> = {
  firstCard: 'firstCard',
  stoneOpened: 'openStone',
  targetSet: 'pickTarget',
  pointScan: 'pointScan',
  albumCells: 'threeInAlbum',
  albumOpened: 'openAlbum',
  strongSignal: 'strongSignal',
};
const known = new Set<string>(Object.values(stepOfKind));

/** The goal to reach next. */
export function kitNextItem({ items, next }: Pick<StarterKit, 'items' | 'next'>) {
  const open = items.filter(({ done }) => !done);
  return open.find(({ id }) => id === next) ?? open[0] ?? null;
}

/** The step whose texts name the goal. One that this version does not know has those of its kind. */
export const kitItemTextId = ({ id, kind }: Pick<StarterKitItem, 'id' | 'kind'>) =>
  known.has(id) ? id : (stepOfKind[kind] ?? 'firstCard');

export const kitCounter = ({ done, total }: Pick<StarterKit, 'done' | 'total'>) =>
  `${done}/${total}`;
