import { plainBuild, playBuild, showcaseBuild } from '../scripts/webBuild.ts';

/** The builds that all tests of a run share, made before the first one. `BUILDS` names those it needs. */
export default async function makeBuilds(): Promise<void> {
  const makers = { play: playBuild, plain: plainBuild, showcase: showcaseBuild };
  const needed = process.env.BUILDS?.split(',');
  for (const [name, make] of Object.entries(makers)) {
    if (!needed || needed.includes(name)) process.env[`${name.toUpperCase()}_BUILD`] = await make();
  }
}
