/** `npm run dev`: as `npm start`, with the app reloaded at every change. */
import { startServer } from '../server/main.ts';
import { run } from './run.ts';

const port = Number(process.env.PORT ?? 8080);
const server = await startServer({
  port: port + 1,
  dataDir: process.env.DATA_DIR ?? '.data',
  dev: true,
});
await run('expo', ['start', '--web', '--port', String(port)], {
  env: { API_URL: server.url, WEB_MAP_TAB: 'map' },
}).finally(server.close);
