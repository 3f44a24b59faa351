import type { useRouter } from 'expo-router';

/**
 * Opens a case by its address. A page that is open stays, and shows its next case: a map, above all, takes
 * long to begin anew.
 */
export function openCase(router: ReturnType<typeof useRouter>, address: string): void {
  const open = new URL(globalThis.location?.href ?? 'showroom:/');
  const next = new URL(address, open);
  if (next.pathname !== open.pathname) {
    router.replace(address);
    return;
  }
  const before = Array.from(open.searchParams.keys(), (name) => [name, undefined]);
  router.setParams(Object.fromEntries([...before, ...next.searchParams]));
}
