import { plainBuild, playBuild, showcaseBuild } from '../scripts/webBuild.ts';

/** The builds that all tests of a run share, made before the first one. */
export default async function makeBuilds(): Promise<void> {
  process.env.PLAY_BUILD = await playBuild();
  process.env.PLAIN_BUILD = await plainBuild();
  process.env.SHOWCASE_BUILD = await showcaseBuild();
}
