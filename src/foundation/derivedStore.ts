import { useSyncExternalStore } from 'react';

type Source = { getState: () => unknown; subscribe: (listener: () => void) => () => void };

/**
 * Creates a read-only store whose state is computed from other stores. It is recomputed on reading,
 * and only if a value returned by `read` has changed, so all readers get the same object.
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
  // biome-ignore lint/correctness/noComponentHookFactories: called once per store, outside components
  function useDerived(select: (state: State) => unknown = (state) => state) {
    return useSyncExternalStore(subscribe, () => select(getState()));
  }
  return Object.assign(useDerived, { getState, subscribe });
}
