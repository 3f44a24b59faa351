/**
 * `npm run android`: builds and starts the app on a phone or emulator. Without `API_URL` it plays
 * against a local server, over the same local network as the bundler.
 */
import { createSocket } from 'node:dgram';
import { once } from 'node:events';
import { existsSync, readFileSync } from 'node:fs';
import { parseEnv } from 'node:util';
import { port, startLocalServer } from './localServer.ts';
import { run } from './run.ts';

async function localServerUrl(): Promise<string> {
  await startLocalServer();
  // Connecting a UDP socket sends nothing, but selects the network that leads outside. Virtual
  // machines have others, which the phone cannot reach.
  const socket = createSocket('udp4');
  socket.connect(9, '203.0.113.1');
  const address = await once(socket, 'connect').then(
    () => socket.address().address,
    () => 'localhost',
  );
  socket.close();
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
// Expo generates the Android project only once. Running prebuild again applies changed settings.
await run('expo', ['prebuild', '-p', 'android', '--no-install'], { env });
// A local server keeps running after this, for the installed app. Stop it with Ctrl+C.
await run('expo', ['run:android', ...process.argv.slice(2)], { env });
