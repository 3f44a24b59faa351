import { useLocalSearchParams } from 'expo-router';
import { useMemo } from 'react';
import { links } from '@/platform/links/links';

const names = ['shareCase', 'look', 'era', 'png'] as const;
type ShareParams = { [Name in (typeof names)[number]]?: string };

/** Of the link that has opened the app, where it is one to this page; null for any other. */
function paramsOfLink(link: string | null): ShareParams | null {
  const [, query] = /^[^?]*\/share-preview\/?(?:\?(.*))?$/.exec(link ?? '') ?? [];
  if (query === undefined) return null;
  const given = new URLSearchParams(query);
  return Object.fromEntries(names.map((name) => [name, given.get(name) ?? undefined]));
}

/** What the share preview is to show. */
export function useDevShareParams(): ShareParams {
  const route = useLocalSearchParams<ShareParams>();
  const link = links.opening();
  return useMemo(() => paramsOfLink(link) ?? route, [link, route]);
}
