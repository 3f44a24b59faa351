/**
 * Holds the folders of `src` in layers: a file imports from its own room and from rooms below it. So no
 * two rooms can come to need each other, and each can be understood without those above it.
 *
 * And holds rules pure: a file's name tells whether it only works things out, or keeps or does something.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { sep } from 'node:path';
import { basename, dirname, join } from 'node:path/posix';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));

/** From the ground up. A new room takes its place here, as low as what it imports allows. */
const rooms: Record<string, string> = {
  contract: 'what app and server say to one another',
  devSeams: "what a developers' build lets move by itself; for players it does nothing",
  tokens: 'colours, sizes and times',
  platform: 'one facility of the phone each, with its browser twin',
  foundation: 'the interface kit, sounds, haptics, what the phone stores',
  i18n: 'texts',
  session: 'who plays',
  api: 'calls to the game server, and the stores that keep its answers',
  journal: "the player's own log",
  notifications: 'permission and switches of notifications',
  points: 'where points lie, whether they are in reach, and what comes next',
  cards: 'cards, eras, rocks, and how they are drawn',
  scanner: "the scanner's level, charge and looks",
  badges: 'badges',
  asks: 'questions to the player, and their answers',
  coach: 'tips that point at a control, one at a time',
  position: 'where the player stands',
  goal: 'the creature that the player is after',
  reveal: 'how something found appears, step by step',
  signIn: 'guests and accounts: how a session begins and ends',
  scan: 'the scan',
  walks: 'walks and their tasks',
  share: 'a picture for a friend, of a find, an album or a week',
  find: 'the report of a scan',
  guidance: 'first steps',
  study: 'what the pouch holds, and what studying it tells',
  card: 'a card in full',
  collection: 'the album',
  looks: 'the wardrobe of the scanner',
  walkSummary: 'what a walk brought',
  social: 'gifts, trades, invites',
  pouch: 'stones to open, samples to study and to give',
  update: 'a newer version of the app',
  profile: 'the profile',
  map: 'the map tab',
  dev: 'pages to look at pieces by themselves',
  shell: 'the frame around all screens',
  routes: 'one thin file for each address',
};
const order = Object.keys(rooms);

/** How a file is named that is no view, no hook and no rule. */
const actingNames: Record<string, string> = {
  Store: 'holds what the app knows now',
  Query: 'a resource of the server',
  File: 'what the phone keeps over restarts',
  Actions: 'asks, sends, sounds or writes',
};

/** The features; what lies below them keeps or does things by its nature. */
const ruledRooms = ['cards', ...order.slice(order.indexOf('journal'))];
const statePackages = ['zustand', '@tanstack/react-query'];
/** Plain functions, and what does not change while the app runs. */
const facts =
  /^platform\/(config|device|assets\/assetAddress|location\/metresBetween|map\/pageTiles)/;

/** What only some files open, since everybody else would come past the rules that these hold. */
const doors = [
  {
    to: /^platform\/(secureStore\/secureStore|files\/files|phone\/phoneStorage)/,
    through:
      /^(platform\/|foundation\/(jsonFileStore|missedTexts|storedText|playerStorage|walkLog)\.)/,
    instead:
      'Name what the phone keeps in src/foundation/storageKeys.ts, which says whose it is and what opens it.',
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

/** The file that is imported, without its ending, or null for a package. */
function fileOf(path: string, target: string): string | null {
  if (target.startsWith('@/')) return join(target.slice(2));
  return target.startsWith('.') ? join(dirname(path), target) : null;
}

const roomOf = (path: string) => path.split('/')[0] ?? '';
const isTest = (path: string) => /\.test\.tsx?$|\/(testing|__mocks__)\//.test(path);

const files = new Map<string, Import[]>();
for (const name of readdirSync(src, { recursive: true, encoding: 'utf8' })) {
  const path = name.replaceAll(sep, '/');
  if (/\.tsx?$/.test(path) && !isTest(path)) files.set(path, importsOf(path));
}

const faults: string[] = [];

function checkLayers(path: string, imports: Import[]): void {
  const from = roomOf(path);
  for (const { target } of imports) {
    const imported = fileOf(path, target);
    if (!imported || imported.startsWith('..')) continue;
    const to = roomOf(imported);
    if (to === from || !order.includes(to) || order.indexOf(to) < order.indexOf(from)) continue;
    faults.push(
      `src/${path} imports ${imported}, but "${to}" (${rooms[to]}) stands above "${from}" (${rooms[from]}). ` +
        `Move what both need to the lowest room that it fits, or this file up.`,
    );
  }
}

function checkDoors(path: string, imports: Import[]): void {
  for (const { target, typesOnly } of imports) {
    const imported = fileOf(path, target);
    const door = doors.find(
      ({ to, through }) => imported && to.test(imported) && !through.test(path),
    );
    if (door && !typesOnly) faults.push(`src/${path} imports ${imported}. ${door.instead}`);
  }
}

/** The way from a file to the first import that keeps or does something; null when it is pure. */
const ways = new Map<string, string[] | null>();
function wayToActing(path: string): string[] | null {
  const known = ways.get(path);
  if (known !== undefined) return known;
  ways.set(path, null);
  for (const { target, typesOnly } of files.get(path) ?? []) {
    if (typesOnly) continue;
    const way = wayThrough(path, target);
    if (way) {
      ways.set(path, way);
      return way;
    }
  }
  return null;
}

function wayThrough(path: string, target: string): string[] | null {
  const imported = fileOf(path, target);
  if (!imported) return statePackages.includes(target) ? [target] : null;
  if (roomOf(imported) === 'platform') return facts.test(imported) ? null : [imported];
  const file = ['', '.ts', '.tsx'].map((end) => imported + end).find((name) => files.has(name));
  const way = file ? wayToActing(file) : null;
  return way && [imported, ...way];
}

const makesStore = /^import \{[^}]*\bcreate\b[^}]*\} from 'zustand'/m;
const namesOwner = /\b(onPlayerChange|onNextPlayer|keepForPlayer|openPlayerEntry)\b/;

/** What a player has done must not meet the next one. */
function checkStores(path: string): void {
  if (order.indexOf(roomOf(path)) <= order.indexOf('session')) return;
  const code = readFileSync(join(src, path), 'utf8');
  if (!makesStore.test(code) || namesOwner.test(code)) return;
  faults.push(
    `src/${path} makes a store that does not say whose it is. One made with createPlayerStore begins anew ` +
      `with the next player; one made with createPhoneStore stays as it is.`,
  );
}

/** They stand on the whole game; their pieces have pages. */
const withoutPage = ['map/MapScreen.tsx', 'map/WebMapScreen.tsx', 'scan/sweep/ScanSweepScreen.tsx'];

/** Tests look at the showcase's cases with large fonts and as a screen reader. */
function checkPages(): void {
  const shown = [...files].flatMap(([path, imports]) =>
    roomOf(path) === 'dev' ? imports.map(({ target }) => `${fileOf(path, target)}.tsx`) : [],
  );
  for (const path of files.keys()) {
    if (!/[a-z]Screen\.tsx$/.test(path) || roomOf(path) === 'foundation') continue;
    if (shown.includes(path) || withoutPage.includes(path)) continue;
    faults.push(
      `src/${path} is a screen without a case in the showcase: add it to src/dev/pieces/screens.tsx.`,
    );
  }
}

function isRule(path: string): boolean {
  const name = /^([a-z]\w*)\.ts$/.exec(basename(path))?.[1];
  if (!name || /^use[A-Z]/.test(name) || !ruledRooms.includes(roomOf(path))) return false;
  return !Object.keys(actingNames).some((ending) => name.endsWith(ending));
}

function checkRules(path: string): void {
  const way = isRule(path) ? wayToActing(path) : null;
  // Where a rule leads there through another one, that one is at fault.
  if (!way || isRule(`${way[0]}.ts`)) return;
  const endings = Object.entries(actingNames).map(([ending, what]) => `…${ending} (${what})`);
  faults.push(
    `src/${path} is named like a rule, but reaches ${way.join(' → ')}. Rules are pure: hand them what ` +
      `they need as arguments, and put the rest into a file named ${endings.join(', ')}.`,
  );
}

for (const [path, imports] of files) {
  if (order.includes(roomOf(path))) checkLayers(path, imports);
  else
    faults.push(
      `src/${roomOf(path)} is a room that scripts/structure.ts does not know: name it there, in its place.`,
    );
  checkDoors(path, imports);
  checkRules(path);
  checkStores(path);
}

checkPages();

const guide = readFileSync(join(src, '../docs/developing.md'), 'utf8');
const list = order.map((room) => `- \`${room}\`: ${rooms[room]}`).join('\n');
if (!guide.includes(`<!-- rooms -->\n\n${list}\n\n<!-- /rooms -->`)) {
  faults.push(`docs/developing.md lists other rooms. Between its marks belongs:\n\n${list}\n`);
}

for (const fault of new Set(faults)) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
