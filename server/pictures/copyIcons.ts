/**
 * Copies the outlines of the icons that figures.ts names into icons.json, so that the server need
 * not read the whole set. Run it after naming a new one: node server/pictures/copyIcons.ts
 */
import { readFileSync, writeFileSync } from 'node:fs';
import { fileURLToPath } from 'node:url';
import { figures } from './figures.ts';

const fileOf = (address: string) => fileURLToPath(import.meta.resolve(address));
const { icons } = JSON.parse(
  readFileSync(fileOf('@iconify-json/game-icons/icons.json'), 'utf8'),
) as { icons: Record<string, { body: string }> };

const outlines: Record<string, string> = {};
for (const { icon } of Object.values(figures)) {
  if (!icon) continue;
  const body = icons[icon]?.body;
  if (!body) throw new Error(`The set has no icon "${icon}"`);
  outlines[icon] = [...body.matchAll(/ d="([^"]+)"/g)].map(([, d]) => d).join(' ');
}
const sorted = Object.fromEntries(Object.entries(outlines).sort(([a], [b]) => a.localeCompare(b)));
writeFileSync(fileOf('./icons.json'), `${JSON.stringify(sorted, null, 2)}\n`);
