/**
 * `npm run android`: builds and starts the app on a phone or emulator. Without `API_URL` it plays
 * against a local server, over the same local network as the bundler.
 */
import { existsSync, readFileSync, rmSync } from 'node:fs';
import { createRequire } from 'node:module';
import { parseEnv } from 'node:util';
import { port, startLocalServer } from './localServer.ts';
import { run } from './run.ts';

/** Expo also uses this package, for the bundler's address. It has no ES module. */
const { lanNetwork }: typeof import('lan-network') = createRequire(import.meta.url)('lan-network');

async function localServerUrl(): Promise<string> {
  await startLocalServer();
  const { address } = await lanNetwork();
  return `http://${address}:${port}`;
}

/** Reads `API_URL` from the same places as the build: the environment, then the `.env` files. */
function chosenServer(): string | undefined {
  const files = ['.env.local', '.env'].filter((file) => existsSync(file));
  const settings = [process.env, ...files.map((file) => parseEnv(readFileSync(file, 'utf8')))];
  return settings.find(({ API_URL }) => API_URL !== undefined)?.API_URL;
}

const chosen = chosenServer();
const apiUrl = chosen || (await localServerUrl());
/** The local server's made-up town needs its own map tiles, not real streets. */
const ground = {
  MAP_TILES_URL: `${apiUrl}/tiles.json`,
  MAP_GLYPHS_URL: `${apiUrl}/letters/{fontstack}/{range}.pbf`,
};
const env = { API_URL: apiUrl, ...(!chosen && ground) };
// Applies changed settings. Without `--no-clean`, it would also delete what Gradle has built, and
// ask each time whether to continue with uncommitted changes.
await run('expo', ['prebuild', '-p', 'android', '--no-install', '--no-clean'], { env });
// React Native stores the app's package name here, and does not notice when it changes.
rmSync('android/build/generated/autolinking', { recursive: true, force: true });
// A local server keeps running after this, for the installed app. Stop it with Ctrl+C.
await run('expo', ['run:android', ...process.argv.slice(2)], { env });
