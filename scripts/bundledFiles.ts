import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';

/** A map may be made of others, one for each file. */
type SourceMap = { sources?: string[]; sections?: { map: SourceMap }[] };

const sourcesOf = ({ sources = [], sections = [] }: SourceMap): string[] => [
  ...sources,
  ...sections.flatMap(({ map }) => sourcesOf(map)),
];

/** What points from code to its map. */
const mapNotes = /(\n\/\/# (sourceMappingURL|debugId)=.*)+\s*$/;

/**
 * The files whose code an export holds, as its source maps tell them. The maps are taken away: players'
 * browsers would be sent to them.
 */
async function bundledFiles(folder: string): Promise<Set<string>> {
  const files = new Set<string>();
  for (const name of await readdir(folder, { recursive: true })) {
    if (!name.endsWith('.map')) continue;
    const map = join(folder, name);
    for (const source of sourcesOf(JSON.parse(await readFile(map, 'utf8')))) {
      files.add(source.replaceAll('\\', '/'));
    }
    await rm(map);
    const code = map.slice(0, -'.map'.length);
    if (!code.endsWith('.js')) continue;
    await writeFile(code, (await readFile(code, 'utf8')).replace(mapNotes, '\n'));
  }
  return files;
}

/** The showcase with its cases, and what only tests read. */
const notForPlayers = /\/src\/(dev\/|.*(\/testing\/|\/test[A-Z]\w*\.tsx?$|\.(dev|test)\.tsx?$))/;
/** Without it the list is not that of the app. */
const expected = /\/src\/shell\/RootLayout\.tsx$/;

/**
 * Functions that Hermes lacks. The type check with `tsconfig.phone.json` finds them in our own code; this also finds
 * them in packages. The compiler itself refuses syntax and regular expressions that Hermes cannot run.
 */
const missingInHermes = [
  'toSorted',
  'fromAsync',
  'isWellFormed',
  'toWellFormed',
  'DisplayNames',
  'DurationFormat',
  'Segmenter',
];

export async function checkBytecode(folder: string): Promise<void> {
  const names = await readdir(folder, { recursive: true });
  const bundles = names.filter((name) => name.endsWith('.hbc'));
  if (bundles.length === 0) throw new Error(`There is no bytecode in ${folder}.`);
  for (const name of bundles) {
    const code = await readFile(join(folder, name));
    const found = missingInHermes.filter((word) => code.includes(word));
    if (found.length > 0) throw new Error(`Hermes lacks ${found.join(', ')}, which ${name} names.`);
  }
}

/** Fails when players would get what only developers look at. */
export async function checkBundledFiles(folder: string): Promise<void> {
  const files = [...(await bundledFiles(folder))].filter((file) => !/node_modules/.test(file));
  if (!files.some((file) => expected.test(file))) {
    throw new Error(`The source maps under ${folder} do not tell what the app is made of.`);
  }
  const found = files.filter((file) => notForPlayers.test(file));
  if (found.length > 0) {
    throw new Error(`Only developers look at these, and they are in the app:\n${found.join('\n')}`);
  }
}
