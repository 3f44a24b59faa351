import { execFile } from 'node:child_process';
import { readdir, readFile, rm, writeFile } from 'node:fs/promises';
import { join } from 'node:path';
import { fileURLToPath } from 'node:url';
import { promisify } from 'node:util';

/** A source map can consist of several maps, one for each bundled file. */
type SourceMap = { sources?: string[]; sections?: { map: SourceMap }[] };

const sourcesOf = ({ sources = [], sections = [] }: SourceMap): string[] => [
  ...sources,
  ...sections.flatMap(({ map }) => sourcesOf(map)),
];

/** Comments that link the code to its source map. */
const mapNotes = /(\n\/\/# (sourceMappingURL|debugId)=.*)+\s*$/;

/**
 * The source files in an exported build, read from its source maps. Deletes the maps, so that they
 * are not published with the build.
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

/** The showcase, its cases, and test helpers. */
const notForPlayers = /\/src\/(dev\/|.*(\/testing\/|\/test[A-Z]\w*\.tsx?$|\.(dev|test)\.tsx?$))/;
/** Every build of the app contains this file. If it is missing, the list of files is wrong. */
const expected = /\/src\/shell\/RootLayout\.tsx$/;

/**
 * Functions that Hermes lacks. The type check with `tsconfig.phone.json` finds them in our own
 * code; this also finds them in packages. The Hermes compiler itself rejects unsupported syntax and
 * regular expressions.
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

const hermesc: Partial<Record<NodeJS.Platform, string>> = {
  darwin: 'osx-bin/hermesc',
  linux: 'linux64-bin/hermesc',
  win32: 'win64-bin/hermesc.exe',
};

/**
 * All names and texts in a bytecode file. Hermes stores them without separators: a search of the
 * file itself would find "DisplayNames" in "DisplayName" followed by "sage".
 */
async function stringsIn(bytecode: string): Promise<Set<string>> {
  const compiler = import.meta.resolve(`hermes-compiler/hermesc/${hermesc[process.platform]}`);
  const { stdout } = await promisify(execFile)(
    fileURLToPath(compiler),
    ['-b', '-dump-bytecode', bytecode],
    { maxBuffer: Number.POSITIVE_INFINITY },
  );
  return new Set(stdout.match(/(?<=^[is]\d+\[.*?\] #\w+: ).*$/gm));
}

export async function checkBytecode(folder: string): Promise<void> {
  const names = await readdir(folder, { recursive: true });
  const bundles = names.filter((name) => name.endsWith('.hbc'));
  if (bundles.length === 0) throw new Error(`No Hermes bytecode in ${folder}.`);
  for (const name of bundles) {
    const strings = await stringsIn(join(folder, name));
    if (!strings.has('prototype')) throw new Error(`The strings of ${name} cannot be read.`);
    const found = missingInHermes.filter((word) => strings.has(word));
    if (found.length > 0)
      throw new Error(`${name} uses functions that Hermes lacks: ${found.join(', ')}.`);
  }
}

/** Fails if the build for players contains developer-only code. */
export async function checkBundledFiles(folder: string): Promise<void> {
  const files = [...(await bundledFiles(folder))].filter((file) => !/node_modules/.test(file));
  if (!files.some((file) => expected.test(file))) {
    throw new Error(`The source maps in ${folder} do not list the app's source files.`);
  }
  const found = files.filter((file) => notForPlayers.test(file));
  if (found.length > 0) {
    throw new Error(`The build for players contains developer-only files:\n${found.join('\n')}`);
  }
}
