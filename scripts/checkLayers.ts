/**
 * Checks the imports of `src`. Its folders are ordered: a file may import only from its own folder
 * and from those below it. This prevents circular dependencies between folders.
 *
 * Also checks that files without a special ending contain only pure functions.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { basename, dirname, join } from 'node:path/posix';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));

/** From the lowest folder to the highest. Add a new folder as low as its imports allow. */
const folders: Record<string, string> = {
  contract: 'types and schemas that app and game server share',
  devSeams: 'hooks that the showcase build replaces; they do nothing for players',
  tokens: 'colours, sizes and durations',
  platform: 'native modules, each with its web version',
  foundation: 'UI kit, sounds, haptics and storage',
  i18n: 'translated texts',
  session: 'the signed-in player',
  api: 'calls to the game server, and the stores that cache its responses',
  journal: "the log of the player's finds and rewards",
  notifications: 'notification permission and settings',
  points: 'positions of points, whether they are in reach, and the next point',
  cards: 'cards, eras and rocks, and the posters that show them',
  scanner: "the scanner's level, charge and looks",
  badges: 'badges',
  asks: 'prompts, such as for notifications, and the player’s choices',
  coach: 'coach marks: tips that point at a control, one at a time',
  position: 'the GPS position of the player',
  goal: 'the creature that the player has chosen to find',
  reveal: 'animations that reveal a find',
  signIn: 'guests and accounts: signing in and out',
  scan: 'the scan and its sweep',
  walks: 'walks and walk tasks',
  share: 'images of finds, albums and weeks to share',
  find: 'the report after a scan',
  guidance: 'introduction, first goals and first week',
  study: 'studying the samples in the pouch',
  cardScreen: 'the card screen',
  collection: 'the album tab',
  looks: 'the screen for choosing the scanner’s look',
  walkSummary: 'the summary after a walk',
  social: 'gifts, trades, friends and invites',
  pouch: 'the pouch: stones to open, samples to study or give away',
  update: 'updates of the app',
  profile: 'the profile tab',
  map: 'the map tab',
  dev: 'the showcase for developers: every screen and component in its states',
  shell: 'app start, navigation and other code around all screens',
  routes: 'one small file for each URL',
};
const order = Object.keys(folders);

/** Endings of files that hold state or have side effects. Components and hooks need none. */
const statefulEndings: Record<string, string> = {
  Store: 'state in memory',
  Query: 'a query to the server',
  File: 'persisted data',
  Actions: 'requests and other side effects',
};

/**
 * Folders in which file names are checked. The folders below them mostly hold state or have side
 * effects.
 */
const checkedFolders = ['cards', ...order.slice(order.indexOf('journal'))];
const statePackages = ['zustand', '@tanstack/react-query'];
/** Files of `platform` with pure functions or constants. */
const pureModules =
  /^platform\/(config|device|assets\/assetAddress|location\/metresBetween|map\/pageTiles)/;

/**
 * Storage modules that only these files may import. All others go through `storageKeys.ts`, which
 * records whether an entry belongs to the player or the device.
 */
const restricted = [
  {
    modules: /^platform\/(secureStore\/secureStore|files\/files|phone\/phoneStorage)/,
    importers:
      /^(platform\/|foundation\/(jsonFileStore|secureReadRetry|storedText|playerStorage|walkLog)\.)/,
    instead:
      'Add the storage key to src/foundation/storageKeys.ts, and use the function that it names.',
  },
];

type Import = { target: string; typesOnly: boolean };
const importPattern =
  /^(?:import|export)\s+([^'";]*?)\s*from\s*'([^']+)'|\b(?:import|require)\s*\(?\s*'([^']+)'/gm;

function importsOf(path: string): Import[] {
  const code = readFileSync(join(src, path), 'utf8');
  return [...code.matchAll(importPattern)].map(([, what = '', from, plain]) => {
    const names = /^\{([^}]*)\}$/.exec(what)?.[1]?.split(',') ?? [];
    const named = names.map((name) => name.trim()).filter(Boolean);
    const typesOnly =
      /^type\s/.test(what) || (named.length > 0 && named.every((name) => /^type\s/.test(name)));
    return { target: from ?? plain ?? '', typesOnly };
  });
}

/** Path of the imported file without its extension, or null for a package. */
function fileOf(path: string, target: string): string | null {
  if (target.startsWith('@/')) return join(target.slice(2));
  return target.startsWith('.') ? join(dirname(path), target) : null;
}

const folderOf = (path: string) => path.split('/')[0] ?? '';
const isTest = (path: string) => /\.test\.tsx?$|\/(testing|__mocks__)\//.test(path);

const files = new Map<string, Import[]>();
for (const name of readdirSync(src, { recursive: true, encoding: 'utf8' })) {
  const path = name.replaceAll(sep, '/');
  if (/\.tsx?$/.test(path) && !isTest(path)) files.set(path, importsOf(path));
}

const faults: string[] = [];

function checkLayers(path: string, imports: Import[]): void {
  const from = folderOf(path);
  for (const { target } of imports) {
    const imported = fileOf(path, target);
    if (!imported || imported.startsWith('..')) continue;
    const to = folderOf(imported);
    if (to === from || !order.includes(to) || order.indexOf(to) < order.indexOf(from)) continue;
    faults.push(
      `src/${path} imports ${imported}, but "${to}" (${folders[to]}) is above "${from}" (${folders[from]}). ` +
        `Move the shared code to a lower folder, or this file to a higher one.`,
    );
  }
}

function checkRestricted(path: string, imports: Import[]): void {
  for (const { target, typesOnly } of imports) {
    const imported = fileOf(path, target);
    const rule = restricted.find(
      ({ modules, importers }) => imported && modules.test(imported) && !importers.test(path),
    );
    if (rule && !typesOnly) faults.push(`src/${path} imports ${imported}. ${rule.instead}`);
  }
}

/**
 * Chain of imports from a file to the first one with state or side effects. Null if the file is
 * pure.
 */
const ways = new Map<string, string[] | null>();
function pathToState(path: string): string[] | null {
  const known = ways.get(path);
  if (known !== undefined) return known;
  ways.set(path, null);
  for (const { target, typesOnly } of files.get(path) ?? []) {
    if (typesOnly) continue;
    const way = pathThrough(path, target);
    if (way) {
      ways.set(path, way);
      return way;
    }
  }
  return null;
}

function pathThrough(path: string, target: string): string[] | null {
  const imported = fileOf(path, target);
  if (!imported) return statePackages.includes(target) ? [target] : null;
  if (folderOf(imported) === 'platform') return pureModules.test(imported) ? null : [imported];
  const file = ['', '.ts', '.tsx'].map((end) => imported + end).find((name) => files.has(name));
  const way = file ? pathToState(file) : null;
  return way && [imported, ...way];
}

const makesStore = /^import \{[^}]*\bcreate\b[^}]*\} from 'zustand'/m;
const namesOwner = /\b(onPlayerChange|onNextPlayer|persistForPlayer|openPlayerEntry)\b/;

/** Stores in features must be reset when another player signs in. */
function checkStores(path: string): void {
  if (order.indexOf(folderOf(path)) <= order.indexOf('session')) return;
  const code = readFileSync(join(src, path), 'utf8');
  if (!makesStore.test(code) || namesOwner.test(code)) return;
  faults.push(
    `src/${path} creates a store without an owner. Use createPlayerStore to reset it when another ` +
      `player signs in, or createPhoneStore to keep it.`,
  );
}

/** These screens need the whole game. The showcase has cases for their parts. */
const withoutPage = ['map/MapScreen.tsx', 'map/WebMapScreen.tsx', 'scan/sweep/ScanSweepScreen.tsx'];

/**
 * Every screen needs a case in the showcase: tests open the cases with large fonts and as a screen
 * reader.
 */
function checkPages(): void {
  const shown = [...files].flatMap(([path, imports]) =>
    folderOf(path) === 'dev' ? imports.map(({ target }) => `${fileOf(path, target)}.tsx`) : [],
  );
  for (const path of files.keys()) {
    if (!/[a-z]Screen\.tsx$/.test(path) || folderOf(path) === 'foundation') continue;
    if (shown.includes(path) || withoutPage.includes(path)) continue;
    faults.push(`src/${path} has no case in the showcase: add one to src/dev/pieces/screens.tsx.`);
  }
}

/** On macOS and Windows, an import of one such file can find the other. */
function checkSpelling(): void {
  const names = new Set(Array.from(files.keys(), (path) => path.replace(/(\.web)?\.tsx?$/, '')));
  for (const same of Map.groupBy(names, (name) => name.toLowerCase()).values()) {
    if (same.length === 1) continue;
    faults.push(`src/${same.join(' and src/')} differ only in case. Rename one of them.`);
  }
}

function isPure(path: string): boolean {
  const name = /^([a-z]\w*)\.ts$/.exec(basename(path))?.[1];
  if (!name || /^use[A-Z]/.test(name) || !checkedFolders.includes(folderOf(path))) return false;
  return !Object.keys(statefulEndings).some((ending) => name.endsWith(ending));
}

function checkPure(path: string): void {
  const way = isPure(path) ? pathToState(path) : null;
  // If the import chain starts with another pure file, only that one is reported.
  if (!way || isPure(`${way[0]}.ts`)) return;
  const endings = Object.entries(statefulEndings).map(([ending, what]) => `…${ending} (${what})`);
  faults.push(
    `src/${path} must be pure, but imports ${way.join(' → ')}. Pass the values as arguments, ` +
      `or move the code to a file with one of these endings: ${endings.join(', ')}.`,
  );
}

for (const [path, imports] of files) {
  if (order.includes(folderOf(path))) checkLayers(path, imports);
  else
    faults.push(
      `src/${folderOf(path)} is missing in the list of folders in scripts/checkLayers.ts: add it there.`,
    );
  checkRestricted(path, imports);
  checkPure(path);
  checkStores(path);
}

checkPages();
checkSpelling();

for (const fault of new Set(faults)) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
