/**
 * `npm run icons`: draws the app's logo and writes all icons made from it, and the creature images
 * that ship with the app. The logo is an ammonite whose chambers have the colours of the geological
 * periods, oldest in the middle.
 */
import { mkdir, writeFile } from 'node:fs/promises';
import { chromium } from '@playwright/test';
import { figurePng } from '../server/pictures/silhouettes.ts';
import { browserArgs, browserPath } from './browser.ts';

const periods = [
  '#7fa056',
  '#009270',
  '#b3e1b6',
  '#cb8c37',
  '#67a599',
  '#f04028',
  '#b06bc4',
  '#34b2c9',
  '#7fc64e',
  '#fd9a52',
  '#ffe619',
  '#edec8a',
];
const ground = '#14100c';
const surface = '#231e19';
const cream = '#fbf5ea';

const turn = Math.PI * 2;
/** How much the shell widens with each turn of the spiral. */
const growth = 2.35;
const chamber = turn / 13;

type Point = [number, number];
type Palette = { chambers: readonly string[]; core: string; gap: string };

function point(radius: number, angle: number): Point {
  return [radius * Math.cos(angle), radius * Math.sin(angle)];
}

/** Distance from the centre. The angle keeps growing over all turns of the spiral. */
function shellRadius(angle: number): number {
  return growth ** (angle / turn);
}

function path(points: Point[]): string {
  return `M${points.map(([x, y]) => `${x.toFixed(3)} ${y.toFixed(3)}`).join('L')}Z`;
}

/** One chamber between two turns of the spiral. Its walls curve forward. */
function chamberPath(from: number, to: number): string {
  const steps = 14;
  const outer: Point[] = [];
  const inner: Point[] = [];
  const front: Point[] = [];
  const back: Point[] = [];
  const bow = 0.16;
  for (let i = 0; i <= steps; i += 1) {
    const share = i / steps;
    const angle = from + (to - from) * share;
    outer.push(point(shellRadius(angle), angle));
    inner.push(point(shellRadius(angle - turn), angle));
    const across = shellRadius(to) + (shellRadius(to - turn) - shellRadius(to)) * share;
    front.push(point(across, to + bow * Math.sin(share * Math.PI)));
    const acrossBack =
      shellRadius(from - turn) + (shellRadius(from) - shellRadius(from - turn)) * share;
    back.push(point(acrossBack, from + bow * Math.sin(share * Math.PI)));
  }
  return path([...outer, ...front, ...inner.reverse(), ...back]);
}

/** The shell, centred at 0, 0 and scaled to the given radius. */
function ammonite(radius: number, palette: Palette): string {
  const end = turn * 2 + chamber * 0.5;
  const rim = Array.from({ length: 90 }, (_, i) => {
    const angle = end - (i / 90) * turn;
    return point(shellRadius(angle), angle);
  });
  const middle = (axis: 0 | 1) =>
    (Math.min(...rim.map((p) => p[axis])) + Math.max(...rim.map((p) => p[axis]))) / 2;
  const [x, y] = [middle(0), middle(1)];
  const scale = radius / Math.max(...rim.map((p) => Math.hypot(p[0] - x, p[1] - y)));
  const gap = 0.085;
  const chambers: string[] = [];
  const count = palette.chambers.length;
  for (let i = 0; i < 25; i += 1) {
    const to = end - i * chamber;
    const ink = palette.chambers[count - 1 - i] ?? palette.core;
    const opacity = i < count ? 1 : Math.max(0.35, 0.9 - (i - count) * 0.045);
    chambers.push(
      `<path d="${chamberPath(to - chamber, to)}" fill="${ink}" opacity="${opacity.toFixed(2)}" stroke="${palette.gap}" stroke-width="${(gap * shellRadius(to) * 0.42).toFixed(3)}" stroke-linejoin="round"/>`,
    );
  }
  return `<g transform="rotate(-62) scale(${scale.toFixed(4)}) translate(${(-x).toFixed(3)} ${(-y).toFixed(3)})">${chambers.reverse().join('')}</g>`;
}

function svg(size: number, body: string): string {
  return `<svg xmlns="http://www.w3.org/2000/svg" width="${size}" height="${size}" viewBox="-50 -50 100 100">${body}</svg>`;
}

const colours: Palette = { chambers: periods, core: cream, gap: surface };
const white: Palette = { chambers: periods.map(() => '#fff'), core: '#fff', gap: 'transparent' };

const disc = `<defs><radialGradient id="g" cx="0" cy="-14" r="62" gradientUnits="userSpaceOnUse"><stop offset="0" stop-color="#3b342d"/><stop offset="1" stop-color="${surface}"/></radialGradient></defs>`;

/** White shapes with transparent gaps, for icons that Android tints. */
function silhouette(radius: number): string {
  return `<defs><mask id="m"><rect x="-50" y="-50" width="100" height="100" fill="#000"/>${ammonite(radius, { ...white, gap: '#000' })}</mask></defs><rect x="-50" y="-50" width="100" height="100" fill="#fff" mask="url(#m)"/>`;
}

const files: { name: string; size: number; body: string; opaque?: boolean }[] = [
  {
    name: 'icon.png',
    size: 1024,
    opaque: true,
    body: `${disc}<rect x="-50" y="-50" width="100" height="100" fill="url(#g)"/>${ammonite(36, colours)}`,
  },
  { name: 'icon-foreground.png', size: 1024, body: ammonite(25, { ...colours, gap: ground }) },
  { name: 'icon-monochrome.png', size: 1024, body: silhouette(25) },
  { name: 'splash.png', size: 640, body: ammonite(46, { ...colours, gap: ground }) },
  { name: 'notification.png', size: 96, body: silhouette(46) },
  {
    name: 'mark.png',
    size: 448,
    body: `${disc}<circle r="50" fill="url(#g)"/>${ammonite(37, colours)}`,
  },
  {
    name: 'favicon.png',
    size: 64,
    body: `${disc}<circle r="50" fill="url(#g)"/>${ammonite(41, colours)}`,
  },
];

const folder = new URL('../assets/images/', import.meta.url);
await mkdir(folder, { recursive: true });
const browser = await chromium.launch({ executablePath: await browserPath(), args: browserArgs });
const page = await browser.newPage();
for (const file of files) {
  await page.setViewportSize({ width: file.size, height: file.size });
  await page.setContent(`<style>*{margin:0}svg{display:block}</style>${svg(file.size, file.body)}`);
  const picture = await page.screenshot({ omitBackground: !file.opaque });
  await writeFile(new URL(file.name, folder), picture);
}
await browser.close();

const creatures = new URL('../assets/onboarding/', import.meta.url);
await mkdir(creatures, { recursive: true });
for (const name of ['ichthyosaurus', 'triceratops', 'smilodon']) {
  const picture = figurePng(name, 'large');
  if (picture) await writeFile(new URL(`${name}.png`, creatures), picture);
}
