import { config } from '../config';

/** Calls the local server's test controls. Other servers have none. */
export async function askServer(path: string, body?: object): Promise<unknown> {
  const answer = await fetch(`${config.apiUrl}/dev/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  const said = await answer.json().catch(() => ({}));
  if (!answer.ok) throw new Error(`The game server returned ${said.error ?? answer.status}`);
  return said;
}
