import type { MutationKey } from '@tanstack/react-query';
import { queryClient } from './queryClient';

/** For a key that sends a change: pressed again before it can be drawn as waiting, it does nothing. */
export const onceAtATime =
  <Input extends unknown[]>(mutationKey: MutationKey, send: (...input: Input) => void) =>
  (...input: Input): void => {
    if (queryClient.isMutating({ mutationKey }) === 0) send(...input);
  };
