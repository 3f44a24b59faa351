/** `npm start`: the game in the browser. App and local server share one port. */
import { startLocalServer } from './localServer.ts';
import { stop } from './run.ts';
import { gameBuild } from './webBuild.ts';

// Start the server once before the build, which takes a minute: a port in use or a full disk is
// then reported immediately.
await (await startLocalServer()).close();
const webDir = await gameBuild().catch(({ message }: Error) => stop(message));
const { url } = await startLocalServer({ webDir, dev: true });
console.log(`Yoth Kelva is running at ${url}`);
