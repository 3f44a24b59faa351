/**
 * `npm run android`: the app on a phone or an emulator. Without `API_URL` it plays against a local
 * server, which it reaches through the local network, as it does the bundler.
 */
import { networkInterfaces } from 'node:os';
import { startServer } from '../server/main.ts';
import { dataDir, port } from './place.ts';
import { run } from './run.ts';

async function startLocalServer(): Promise<string> {
  await startServer({ port, dataDir });
  const addresses = Object.values(networkInterfaces()).flat();
  const own = addresses.find((each) => each?.family === 'IPv4' && !each.internal);
  return `http://${own?.address ?? 'localhost'}:${port}`;
}

const apiUrl = process.env.API_URL || (await startLocalServer());
await run('expo', ['run:android', ...process.argv.slice(2)], { env: { API_URL: apiUrl } });
process.exit();
