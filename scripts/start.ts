/** `npm start`: the game in the browser, app and local server on one port. */
import { startLocalServer } from './localServer.ts';
import { stop } from './run.ts';
import { playBuild } from './webBuild.ts';

// A port in use or a full disk must be known before the first build, which takes a minute.
await (await startLocalServer()).close();
const webDir = await playBuild().catch(({ message }: Error) => stop(message));
const { url } = await startLocalServer({ webDir, dev: true });
console.log(`Yoth Kelva is playing at ${url}`);
