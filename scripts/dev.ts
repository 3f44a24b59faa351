/** `npm run dev`: like `npm start`, but reloads the app after every change. */
import { port, startLocalServer } from './localServer.ts';
import { run } from './run.ts';

const { url } = await startLocalServer({ port: port + 1, dev: true });
await run('expo', ['start', '--web', '--port', String(port)], {
  env: { API_URL: url, WEB_MAP_TAB: 'map', UPDATE_CHANNEL: 'site' },
});
process.exit();
