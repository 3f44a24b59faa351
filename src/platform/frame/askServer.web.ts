import { config } from '../config';

/** The local server's controls; another server has none. */
export async function askServer(path: string, body?: object): Promise<unknown> {
  const answer = await fetch(`${config.apiUrl}/dev/${path}`, {
    method: body ? 'POST' : 'GET',
    headers: { 'content-type': 'application/json' },
    body: JSON.stringify(body),
  });
  const said = await answer.json().catch(() => ({}));
  if (!answer.ok) throw new Error(`The game server answered ${said.error ?? answer.status}`);
  return said;
}
