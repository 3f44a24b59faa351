import { createJsonFileStore } from '@/foundation/jsonFileStore';
import { STRONG_SIGNAL_SEEN_KEY } from '@/foundation/storageKeys';
import { onPlayerChange } from '@/session/sessionStore';

const mostKept = 40;

let seen: Set<string> | null = null;
const store = () => createJsonFileStore(STRONG_SIGNAL_SEEN_KEY);

function load(): Set<string> {
  const stored = store().read();
  const ids = Array.isArray(stored) ? stored : [];
  return new Set(ids.filter((id): id is string => typeof id === 'string'));
}

/** Signals that the player has seen before, oldest first. */
export function seenSignals(): ReadonlySet<string> {
  seen ??= load();
  return seen;
}

export function rememberSignals(ids: readonly string[]): void {
  if (ids.length === 0) return;
  const older = [...seenSignals()].filter((id) => !ids.includes(id));
  keep([...older, ...ids].slice(-mostKept));
}

function keep(ids: string[]): void {
  seen = new Set(ids);
  try {
    store().write(ids);
  } catch {
    // A signal that is forgotten only greets the player once more.
  }
}

// They tell where somebody has been.
onPlayerChange(() => keep([]));
