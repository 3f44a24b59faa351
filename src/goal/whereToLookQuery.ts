import { useMutation, useQuery } from '@tanstack/react-query';
import { useEffect } from 'react';
import { ApiError } from '@/api/apiErrors';
import { collectionQuery } from '@/api/collectionQuery';
import { ignoreWhilePending } from '@/api/ignoreWhilePending';
import { refetchAfterFailure } from '@/api/invalidateQueries';
import { mapApi } from '@/api/mapApi';
import { nullIfDisabled } from '@/api/nullIfDisabled';
import { queryClient } from '@/api/queryClient';
import type { TaxonId } from '@/contract/album';
import type { LatLng } from '@/contract/calls';
import type { Silhouette } from '@/contract/card';
import type { WhereToLookTarget, WhereToLookTargetAnswer } from '@/contract/whereToLook';
import { isWithinLast } from '@/foundation/isWithinLast';
import { useLang } from '@/i18n/localeStore';
import { useSignedIn } from '@/session/sessionStore';
import { silhouetteFromCollection, type WhereToLookPointsResult } from './whereToLook';
import { useWhereToLookStore } from './whereToLookStore';

export const WHERE_TO_LOOK_TARGET_KEY = ['whereToLook', 'target'] as const;
const targetFreshMs = 300_000;
const pointsFreshMs = 60_000;
const collectionFreshMs = 10_000;

/** `available` is false if the server has disabled goals for this player. */
type CachedTarget = { available: boolean; target: WhereToLookTarget | null };

async function readTarget(): Promise<CachedTarget> {
  const answer = await nullIfDisabled(mapApi.getWhereToLookTarget);
  return { available: answer !== null, target: answer?.target ?? null };
}

/** The creature that the player is looking for. */
export function useWhereToLookTarget() {
  const signedIn = useSignedIn();
  return useQuery({
    queryKey: WHERE_TO_LOOK_TARGET_KEY,
    queryFn: readTarget,
    staleTime: targetFreshMs,
    enabled: signedIn,
  });
}

/** Also null while loading. */
export const useGoal = (): WhereToLookTarget | null => useWhereToLookTarget().data?.target ?? null;

async function readPoints(
  taxonId: TaxonId,
  anchor: LatLng | null,
): Promise<WhereToLookPointsResult> {
  try {
    return { kind: 'ok', data: await mapApi.getWhereToLook(taxonId, anchor) };
  } catch (error) {
    if (error instanceof ApiError && error.code === 'NO_POSITION') return { kind: 'noPosition' };
    throw error;
  }
}

export function useWhereToLookPoints(
  taxonId: TaxonId | null,
  anchor: LatLng | null,
  allowed: boolean,
) {
  return useQuery({
    queryKey: ['whereToLook', 'points', taxonId, anchor?.lat ?? null, anchor?.lng ?? null],
    queryFn: () => readPoints(taxonId ?? '', anchor),
    staleTime: pointsFreshMs,
    enabled: allowed && taxonId !== null,
    // Keep old points of the same creature while loading. Those of another creature would be wrong.
    placeholderData: (held, before) => (before?.queryKey[2] === taxonId ? held : undefined),
  });
}

const stopReads = () => queryClient.cancelQueries({ queryKey: WHERE_TO_LOOK_TARGET_KEY });

export const knownGoalId = (): TaxonId | null =>
  queryClient.getQueryData<CachedTarget>(WHERE_TO_LOOK_TARGET_KEY)?.target?.taxonId ?? null;

/** Changes the goal. Cancels pending reads, which could restore the old goal in the cache. */
function useTargetChange<Input>(change: (input: Input) => Promise<WhereToLookTargetAnswer>) {
  const mutation = useMutation({
    mutationKey: WHERE_TO_LOOK_TARGET_KEY,
    mutationFn: change,
    onMutate: stopReads,
    onSuccess: async ({ target }) => {
      await stopReads();
      const now: CachedTarget = { available: true, target };
      queryClient.setQueryData(WHERE_TO_LOOK_TARGET_KEY, now);
    },
    // The server may have made the change although the response was lost.
    onError: () => refetchAfterFailure(queryClient, WHERE_TO_LOOK_TARGET_KEY),
  });
  return { ...mutation, mutate: ignoreWhilePending(WHERE_TO_LOOK_TARGET_KEY, mutation.mutate) };
}

export const useSetWhereToLookTarget = () => useTargetChange(mapApi.putWhereToLookTarget);
export const useClearWhereToLookTarget = () =>
  useTargetChange<void>(() => mapApi.deleteWhereToLookTarget());

/**
 * The creature's silhouette: from the screen that opened the panel, else from the goal, else from
 * the album.
 */
export function useTaxonSilhouette(taxonId: TaxonId | null): Silhouette | null {
  const goal = useGoal();
  const signedIn = useSignedIn();
  const lang = useLang();
  const opened = useWhereToLookStore(({ silhouettes }) =>
    taxonId === null ? null : silhouettes.get(taxonId),
  );
  const ofGoal = goal?.taxonId === taxonId ? (goal?.silhouette ?? undefined) : undefined;
  // `opened` is null if the creature has no silhouette there. The goal may still have one, but do
  // not request the album.
  const given = opened ?? ofGoal ?? opened;
  const isAsked = signedIn && given === undefined;
  const { data, dataUpdatedAt, refetch } = useQuery({
    ...collectionQuery(lang),
    staleTime: Number.POSITIVE_INFINITY,
    enabled: isAsked,
  });
  const found = taxonId === null ? null : silhouetteFromCollection(data, taxonId);

  // If the cached album lacks the creature, it may be outdated.
  const lacks = isAsked && data !== undefined && found === null;
  // biome-ignore lint/correctness/useExhaustiveDependencies: refetches once for each creature
  useEffect(() => {
    if (lacks && !isWithinLast(collectionFreshMs, dataUpdatedAt, Date.now())) {
      void refetch({ cancelRefetch: false });
    }
  }, [lacks, taxonId]);

  return given === undefined ? found : given;
}
