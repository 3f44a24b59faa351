import type { Look } from '@/contract/looks';

/** Looks that come with a level or with the starter kit are celebrated there. */
const toldElsewhere: readonly string[] = ['level', 'starter'];

/** The gained look that gets a plate of its own. */
export const lookPlateCandidate = (looks: readonly Look[] | null | undefined): Look | null =>
  looks?.find(({ condition }) => !toldElsewhere.includes(condition.kind)) ?? null;
