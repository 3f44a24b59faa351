/**
 * `npm run android`: the app on a phone or an emulator. Without `API_URL` it plays against a local
 * server, which it reaches through the local network, as it does the bundler.
 */
import { existsSync, readFileSync } from 'node:fs';
import { networkInterfaces } from 'node:os';
import { parseEnv } from 'node:util';
import { port, startLocalServer } from './localServer.ts';
import { run } from './run.ts';

async function localServerUrl(): Promise<string> {
  await startLocalServer();
  const addresses = Object.values(networkInterfaces()).flat();
  const own = addresses.find((each) => each?.family === 'IPv4' && !each.internal);
  return `http://${own?.address ?? 'localhost'}:${port}`;
}

/** From where the build takes all its settings: the environment, else the files made from `.env.example`. */
function chosenServer(): string | undefined {
  const files = ['.env.local', '.env'].filter((file) => existsSync(file));
  const settings = [process.env, ...files.map((file) => parseEnv(readFileSync(file, 'utf8')))];
  return settings.find(({ API_URL }) => API_URL !== undefined)?.API_URL;
}

const chosen = chosenServer();
const apiUrl = chosen || (await localServerUrl());
/** The points of the made-up town belong on its own ground, not on real streets. */
const ground = {
  MAP_TILES_URL: `${apiUrl}/tiles.json`,
  MAP_GLYPHS_URL: `${apiUrl}/letters/{fontstack}/{range}.pbf`,
};
const env = { API_URL: apiUrl, ...(!chosen && ground) };
// Expo makes the Android project once only; this has it follow the settings.
await run('expo', ['prebuild', '-p', 'android', '--no-install'], { env });
// A local server goes on after this until it is stopped, for the app that was installed.
await run('expo', ['run:android', ...process.argv.slice(2)], { env });
