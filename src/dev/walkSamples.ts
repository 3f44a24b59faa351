import { album, walkTask } from '@/api/testing/records';
import type { Tier } from '@/contract/card';
import type { WalkCard, WalkSummary } from '@/contract/walks';
import { sampleKit } from './firstDaysSheet';

const creature = (name: string, figure: string, finish: Tier, real = false): WalkCard => ({
  id: figure,
  cardKey: figure,
  cardKind: real ? 'CONFIRMED' : 'INFERRED',
  name,
  rarity: finish,
  finish,
  silhouette: {
    files: { raster: [{ url: `/pictures/${figure}.large.png`, sizes: '512x512' }] },
  } as WalkCard['silhouette'],
});

const met = [
  creature('Ammonite', 'perisphinctes', 'COMMON'),
  creature('Diplodocus', 'diplodocus', 'RARE', true),
  creature('Trilobite', 'olenoides', 'UNCOMMON'),
  creature('Woolly mammoth', 'mammuthus', 'SINGULAR'),
  creature('Crested duckbill', 'parasaurolophus', 'COMMON', true),
];

const eras = ['Late Cretaceous', 'Late Jurassic', 'Eocene'];
const way = [
  [0, 0],
  [120, 40],
  [230, 10],
  [300, 120],
  [190, 210],
  [60, 190],
  [-60, 230],
  [-130, 90],
];

const path: WalkSummary['path'] = {
  points: way.map(([east = 0, north = 0], index) => ({
    lat: 52.5 + north / 111_320,
    lng: 13.4 + east / 67_800,
    at: '',
    epoch: {
      intervalKey: eras[Math.floor(index / 3)] ?? null,
      label: null,
      topMa: null,
      bottomMa: null,
    },
  })),
  epochCount: 3,
};

const filled = (x: number, xBefore: number, rest: Parameters<typeof album>[1]) => ({
  ...album(x, rest),
  xBefore,
  missingAfter: 12 - x,
});

/** A walk that brought nothing to tell but its way. */
export const bareWalk: WalkSummary = {
  id: 'walk',
  startedAt: '2026-05-01T08:00:00Z',
  endedAt: '2026-05-01T09:10:00Z',
  endReason: 'player',
  km: 2.43,
  points: 8,
  pointScans: 9,
  newCards: [],
  albums: [],
  xp: null,
  starterKit: null,
  walkTask: null,
  broughtHome: null,
  nextGoal: null,
  path,
  next: { kind: 'map' },
};

const point = { id: 'point', lat: 52.5, lng: 13.4, distanceM: 400 };

export const richWalk: WalkSummary = {
  ...bareWalk,
  newCards: met,
  albums: [
    filled(9, 5, { key: 'Late Cretaceous|MARGINAL|EUR', intervalKey: 'Late Cretaceous' }),
    filled(2, 1, { key: 'Eocene|ANY|EUR', intervalKey: 'Eocene', envFilter: 'ANY' }),
    filled(4, 3, {}),
  ],
  xp: { gained: 240, levelBefore: 4, level: 4, totalXp: 560, unlocked: [] },
  walkTask: walkTask(2),
  broughtHome: { stones: 2 },
  nextGoal: { taxonId: 'stegosaurus', points: 3 },
  next: { kind: 'albumNear', albumKey: '', volume: 1, missing: 3, point },
};

const kit = sampleKit(4);
const doneOnWalk = kit.items.slice(2, 4).map(({ id }) => id);

/** The first walk, on which the scanner has reached a new level too. */
export const firstWalk: WalkSummary = {
  ...richWalk,
  newCards: met.slice(0, 2),
  albums: richWalk.albums.slice(0, 1),
  xp: {
    gained: 320,
    levelBefore: 4,
    level: 5,
    totalXp: 560,
    unlocked: [{ kind: 'VIEW_RADIUS', level: 5, viewRadiusM: 650 }],
  },
  starterKit: { ...kit, doneOnWalk },
  nextGoal: null,
  next: { kind: 'starterKit', item: 'threeInAlbum' },
};

/** As much as a walk can bring. */
export const longWalk: WalkSummary = {
  ...richWalk,
  newCards: [...met, ...met, ...met].map((card, index) => ({ ...card, id: `${index}` })),
  albums: [filled(12, 0, { key: 'Late Cretaceous|MARGINAL|EUR' }), filled(12, 0, {})],
  walkTask: walkTask(1, { kind: 'weather', target: 1, done: true }),
};
