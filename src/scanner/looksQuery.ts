import { useMutation, useQuery } from '@tanstack/react-query';
import { api } from '@/api/api';
import { patchQuery, refetchAfterFailure } from '@/api/invalidateQueries';
import { ME_KEY } from '@/api/meQuery';
import { queryClient } from '@/api/queryClient';
import type { DeviceLook, LooksAnswer } from '@/contract/looks';
import { useLang, useLocaleStore } from '@/i18n/localeStore';

/** Queries add the language to this key, because the response contains translated names. */
export const LOOKS_QUERY_KEY = ['looks'] as const;

export function applyWornToLooks(answer: LooksAnswer, deviceLook: DeviceLook): LooksAnswer {
  const worn = [deviceLook.body.id, deviceLook.frame.id, deviceLook.sticker?.id];
  return {
    ...answer,
    deviceLook,
    looks: answer.looks.map((look) => ({ ...look, worn: worn.includes(look.id) })),
  };
}

export function applySeenToLooks(answer: LooksAnswer): LooksAnswer {
  return {
    ...answer,
    deviceLook: { ...answer.deviceLook, hasNew: false },
    looks: answer.looks.map((look) => (look.isNew ? { ...look, isNew: false } : look)),
  };
}

const patchLooks = (change: (answer: LooksAnswer) => LooksAnswer) =>
  patchQuery(queryClient, LOOKS_QUERY_KEY, change);

/** Uses the cached response. */
export function isLookWorn(id: string): boolean {
  const key = [...LOOKS_QUERY_KEY, useLocaleStore.getState().lang];
  const looks = queryClient.getQueryData<LooksAnswer>(key)?.looks ?? [];
  return looks.some((look) => look.id === id && look.worn);
}

export function useLooks() {
  const lang = useLang();
  return useQuery({ queryKey: [...LOOKS_QUERY_KEY, lang], queryFn: api.getLooks, staleTime: 0 });
}

/**
 * The cached list of looks, for a screen whose own request is still loading. Fetched only if it is
 * not cached.
 */
export function useCatalogWhileLoading(active: boolean): LooksAnswer | undefined {
  const lang = useLang();
  const { data } = useQuery({
    queryKey: [...LOOKS_QUERY_KEY, lang],
    queryFn: api.getLooks,
    enabled: active,
    staleTime: Number.POSITIVE_INFINITY,
  });
  return data;
}

export function useWearLook() {
  return useMutation({
    // Runs these mutations one after another, so that the last selected look wins.
    scope: { id: 'wearLook' },
    mutationFn: api.wearLook,
    onSuccess: ({ deviceLook }) => {
      patchLooks((answer) => applyWornToLooks(answer, deviceLook));
      void queryClient.invalidateQueries({ queryKey: ME_KEY });
    },
    onError: () => refetchAfterFailure(queryClient, LOOKS_QUERY_KEY),
  });
}

export function useMarkLooksSeen() {
  return useMutation({
    mutationFn: api.markLooksSeen,
    onSuccess: () => patchLooks(applySeenToLooks),
  });
}
