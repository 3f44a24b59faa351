import type { useRouter } from 'expo-router';

/**
 * Opens a case by its URL. A page that is already open only gets new parameters, since a map takes
 * long to mount.
 */
export function openCase(router: ReturnType<typeof useRouter>, address: string): void {
  const open = new URL(globalThis.location?.href ?? 'showcase:/');
  const next = new URL(address, open);
  if (next.pathname !== open.pathname) {
    router.replace(address);
    return;
  }
  const before = Array.from(open.searchParams.keys(), (name) => [name, undefined]);
  router.setParams(Object.fromEntries([...before, ...next.searchParams]));
}
