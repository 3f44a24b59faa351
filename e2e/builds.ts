import { gameBuild, plainBuild, showcaseBuild } from '../scripts/webBuild.ts';

/**
 * Makes the browser builds before the first test; all tests share them. `BUILDS` limits them to the
 * ones that are needed.
 */
export default async function makeBuilds(): Promise<void> {
  const makers = { play: gameBuild, plain: plainBuild, showcase: showcaseBuild };
  const needed = process.env.BUILDS?.split(',');
  for (const [name, make] of Object.entries(makers)) {
    if (!needed || needed.includes(name)) process.env[`${name.toUpperCase()}_BUILD`] = await make();
  }
}
