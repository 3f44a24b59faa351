/** `npm run dev`: like `npm start`, but reloads the app after every change. */
import { port, startLocalServer } from './localServer.ts';
import { run } from './run.ts';
import { gameSettings } from './webBuild.ts';

const { url } = await startLocalServer({ port: port + 1, dev: true });
await run('expo', ['start', '--web', '--port', String(port)], {
  env: { ...gameSettings, API_URL: url },
});
process.exit();
