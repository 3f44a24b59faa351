/** The server by itself, set up from the environment: PORT, DATA_DIR, WEB_DIR, DEV_CONTROLS=1. */
import { startServer } from './main.ts';

const { PORT, DATA_DIR, WEB_DIR, DEV_CONTROLS } = process.env;
const { url } = await startServer({
  port: PORT ? Number(PORT) : undefined,
  dataDir: DATA_DIR,
  webDir: WEB_DIR,
  dev: DEV_CONTROLS === '1',
});
console.log(url);
