import { phoneEvents, phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';

const storage = phoneStorage('phone');
const tokenKey = 'pushToken';

/** Null on a phone that has never asked for messages. */
export const keptPushToken = (): string | null => storage.get(tokenKey);

let stream: EventSource | null = null;

/**
 * The local server is the push service of this phone. Of several windows that are the same phone only the latest
 * listens: a browser opens six connections to a server, and a seventh window would keep all of them waiting.
 */
function listen(token: string): string {
  if (stream) return token;
  const opened = new EventSource(`/dev/push?token=${encodeURIComponent(token)}`);
  opened.onmessage = ({ data }) => phoneEvents.receivePush(JSON.parse(data));
  navigator.locks
    ?.request(`push ${token}`, { steal: true }, () => new Promise(() => {}))
    .catch(() => opened.close());
  stream = opened;
  return token;
}

export async function getPushToken(_projectId: string): Promise<string> {
  const kept = keptPushToken();
  if (kept) return listen(kept);
  const token = `BrowserPhone[${crypto.getRandomValues(new Uint32Array(4)).join('-')}]`;
  storage.set(tokenKey, token);
  return listen(token);
}

export async function dropPushToken(): Promise<void> {
  if (!phoneState.get().settings.online) throw new Error('The push service cannot be reached');
  stream?.close();
  stream = null;
  storage.delete(tokenKey);
}
