import type { MutationKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/**
 * Ignores calls while a mutation with this key is pending. A double tap can arrive before the
 * button re-renders as disabled.
 */
export const ignoreWhilePending =
  <Input extends unknown[]>(mutationKey: MutationKey, send: (...input: Input) => void) =>
  (...input: Input): void => {
    if (queryClient.isMutating({ mutationKey }) === 0) send(...input);
  };
