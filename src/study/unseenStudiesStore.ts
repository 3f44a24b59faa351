import { create } from 'zustand';
import { listOf } from '@/contract/reading';
import { keepForPlayer } from '@/foundation/playerStorage';
import { UNSEEN_STUDIES_KEY } from '@/foundation/storageKeys';
import { unseenStudy as storedStudy, type UnseenStudy } from './unseenStudies';

const mostKept = 20;

/** They wait for the player who made them, over restarts and sessions. */
export const useUnseenStudies = create<{ studies: readonly UnseenStudy[] }>(() => ({
  studies: [],
}));

keepForPlayer(useUnseenStudies, UNSEEN_STUDIES_KEY, {
  load: (stored) => ({ studies: listOf(storedStudy).read(stored) ?? [] }),
  save: ({ studies }) => studies,
});

export const unseenStudy = (cardId: string, targetStep: number): UnseenStudy | undefined =>
  useUnseenStudies
    .getState()
    .studies.find((study) => study.cardId === cardId && study.targetStep === targetStep);

const without = (cardId: string) =>
  useUnseenStudies.getState().studies.filter((study) => study.cardId !== cardId);

export const keepStudy = (study: UnseenStudy): void =>
  useUnseenStudies.setState({ studies: [...without(study.cardId), study].slice(-mostKept) });

/** Its outcome has been seen, or there is none. */
export function dropStudy(cardId: string): void {
  const studies = without(cardId);
  if (studies.length < useUnseenStudies.getState().studies.length) {
    useUnseenStudies.setState({ studies });
  }
}
