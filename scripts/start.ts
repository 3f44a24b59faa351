/** `npm start`: the game in the browser, app and local server on one port. */
import { startServer } from '../server/main.ts';
import { dataDir, port } from './place.ts';
import { playBuild } from './webBuild.ts';

const webDir = await playBuild();
const { url } = await startServer({ port, dataDir, webDir, dev: true });
console.log(`Yoth Kelva is playing at ${url}`);
