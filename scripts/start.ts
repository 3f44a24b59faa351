/** `npm start`: the game in the browser, app and local server on one port. */
import { startServer } from '../server/main.ts';
import { playBuild } from './webBuild.ts';

const webDir = await playBuild();
const { url } = await startServer({
  port: Number(process.env.PORT ?? 8080),
  dataDir: process.env.DATA_DIR ?? '.data',
  webDir,
  dev: true,
});
console.log(`Yoth Kelva is playing at ${url}`);
