import { config } from '../config';
import { phoneEvents, phoneState } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';

const storage = phoneStorage('phone');
const tokenKey = 'pushToken';

/** Null if this phone has never requested a push token. */
export const keptPushToken = (): string | null => storage.get(tokenKey);

let registered: string | null = null;
let stream: EventSource | null = null;

/**
 * Connects to the local server, which is this phone's push service. Only while the tab is visible:
 * browsers open at most six connections per server, so with six open tabs every further request
 * would hang. The server stores the notifications for hidden tabs.
 */
function connect(): void {
  stream?.close();
  stream = null;
  if (registered === null || document.hidden) return;
  stream = new EventSource(`${config.apiUrl}/dev/push?token=${encodeURIComponent(registered)}`);
  stream.onmessage = ({ data }) => phoneEvents.receivePush(JSON.parse(data));
}

globalThis.document?.addEventListener('visibilitychange', connect);

function listen(token: string): string {
  if (registered === token) return token;
  registered = token;
  connect();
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
  registered = null;
  connect();
  storage.delete(tokenKey);
}
