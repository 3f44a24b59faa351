import { useSyncExternalStore } from 'react';

type Source = { getState: () => unknown; subscribe: (listener: () => void) => () => void };

/**
 * What follows from other stores, read as they are. It is worked out only when somebody asks, and again
 * only when one of the facts that `read` picks has changed, so that every reader gets the same object.
 */
export function createDerivedStore<Facts extends Record<string, unknown>, State>(
  sources: readonly Source[],
  read: () => Facts,
  derive: (facts: Facts) => State,
) {
  let last: { facts: Facts; state: State } | null = null;

  const getState = (): State => {
    const facts = read();
    if (!last || Object.keys(facts).some((name) => facts[name] !== last?.facts[name])) {
      last = { facts, state: derive(facts) };
    }
    return last.state;
  };
  const subscribe = (listener: () => void) => {
    const stops = sources.map((source) => source.subscribe(listener));
    return () => {
      for (const stop of stops) stop();
    };
  };

  function useDerived(): State;
  function useDerived<Part>(select: (state: State) => Part): Part;
  // biome-ignore lint/correctness/noComponentHookFactories: made once for a module, as a store is
  function useDerived(select: (state: State) => unknown = (state) => state) {
    return useSyncExternalStore(subscribe, () => select(getState()));
  }
  return Object.assign(useDerived, { getState, subscribe });
}
