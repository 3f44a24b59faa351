/**
 * Holds the folders of `src` in layers: a file imports from its own room and from rooms below it. So no
 * two rooms can come to need each other, and each can be understood without those above it.
 */
import { readdirSync, readFileSync } from 'node:fs';
import { dirname, join, relative } from 'node:path';
import { fileURLToPath } from 'node:url';

const src = fileURLToPath(new URL('../src', import.meta.url));

/** From the ground up. A new room takes its place here, as low as what it imports allows. */
const rooms: Record<string, string> = {
  contract: 'what app and server say to one another',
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
  reveal: 'how something found appears, step by step',
  signIn: 'guests and accounts: how a session begins and ends',
  scan: 'the scan',
  walks: 'walks and their tasks',
  find: 'the report of a scan',
  guidance: 'first steps',
  collection: 'the album',
  social: 'gifts, trades, invites',
  profile: 'the profile',
  map: 'the map tab',
  dev: 'pages to look at pieces by themselves',
  shell: 'the frame around all screens',
  routes: 'one thin file for each address',
};
const order = Object.keys(rooms);

const faults: string[] = [];

function roomOf(path: string): string {
  return path.split(/[\\/]/)[0] ?? '';
}

function check(path: string): void {
  const from = roomOf(path);
  const code = readFileSync(join(src, path), 'utf8');
  for (const [, target = ''] of code.matchAll(/(?:from|import|require)\s*\(?\s*'([@.][^']*)'/g)) {
    const imported = target.startsWith('@/')
      ? target.slice(2)
      : relative(src, join(src, dirname(path), target));
    const to = roomOf(imported);
    if (imported.startsWith('..') || to === from || !order.includes(to)) continue;
    if (order.indexOf(to) < order.indexOf(from)) continue;
    faults.push(
      `src/${path} imports ${imported}, but "${to}" (${rooms[to]}) stands above "${from}" (${rooms[from]}). ` +
        `Move what both need to the lowest room that it fits, or this file up.`,
    );
  }
}

const isTest = (path: string) => /\.test\.tsx?$|[\\/](testing|__mocks__)[\\/]/.test(path);

for (const entry of readdirSync(src, { withFileTypes: true, recursive: true })) {
  const path = relative(src, join(entry.parentPath, entry.name));
  if (!entry.isFile() || !/\.tsx?$/.test(path) || isTest(path)) continue;
  if (order.includes(roomOf(path))) check(path);
  else
    faults.push(
      `src/${path} lies in a room that scripts/structure.ts does not know: name it there, in its place.`,
    );
}

for (const fault of faults) console.error(fault);
process.exitCode = faults.length > 0 ? 1 : 0;
