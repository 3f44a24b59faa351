/** `npm run dev`: as `npm start`, with the app reloaded at every change. */
import { startServer } from '../server/main.ts';
import { dataDir, port } from './place.ts';
import { run } from './run.ts';

const { url } = await startServer({ port: port + 1, dataDir, dev: true });
await run('expo', ['start', '--web', '--port', String(port)], {
  env: { API_URL: url, WEB_MAP_TAB: 'map', UPDATE_CHANNEL: 'site' },
});
process.exit();
