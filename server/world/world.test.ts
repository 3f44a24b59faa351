import { figures } from '../pictures/figures.ts';
import { albumKeyOf, nextAfter, putInAlbum, volumesOf } from './albums.ts';
import { candidatesOf } from './candidates.ts';
import { randomFinish } from './finish.ts';
import { genera, generaOfLayer } from './genera.ts';
import { layerById, layers } from './layers.ts';
import { levelOf, topLevel } from './levels.ts';
import { distanceToFind } from './localities.ts';
import { distanceM } from './position.ts';
import { siteById, sitesNear, sitesOfPart } from './sites.ts';
import { meteorShowerAt, sunHeight } from './sky.ts';
import { lowTideAt } from './tide.ts';
import { footRoute } from './town/routes.ts';
import { weatherEventSince } from './weather.ts';

const towns = {
  London: { lat: 51.5074, lng: -0.1278 },
  Moscow: { lat: 55.7558, lng: 37.6173 },
  Quito: { lat: -0.18, lng: -78.47 },
  Sydney: { lat: -33.8688, lng: 151.2093 },
  Tromsø: { lat: 69.6492, lng: 18.9553 },
  'the edge of a sheet': { lat: 48.3701, lng: 11 },
  'the 180th meridian': { lat: -16.8, lng: 179.9998 },
};

test('each genus has all data that its card needs', () => {
  const broken = genera.filter((genus) => {
    const layer = layerById(genus.layerId);
    const { site } = genus;
    const isDated = genus.firstMa > genus.lastMa && site.maxMa >= site.minMa;
    const livedThen = layer && genus.firstMa > layer.ageToMa && genus.lastMa < layer.ageFromMa;
    const wasFoundThen = site.minMa <= genus.firstMa && site.maxMa >= genus.lastMa;
    const isDrawn = figures[genus.id];
    const isPlaced =
      Math.abs(site.lat) < 90 && Math.abs(site.lng) < 180 && site.country.length === 2;
    return !(
      isDated &&
      livedThen &&
      wasFoundThen &&
      isDrawn &&
      isPlaced &&
      genus.en &&
      /^[А-Яё ]+$/i.test(genus.ru) &&
      genus.finds > 0
    );
  });
  expect(broken.map(({ name }) => name)).toEqual([]);
  expect(new Set(genera.map(({ id }) => id)).size).toBe(genera.length);
});

describe.each(Object.entries(towns))('around %s', (_, here) => {
  const near = sitesNear(here, 5000, 450);

  test('sites are the same on each call, and can be found by id', () => {
    const again = sitesNear(here, 5000, 450);
    expect(again.map(({ site }) => site.id)).toEqual(near.map(({ site }) => site.id));
    expect(near.every(({ site }) => siteById(site.id) === site)).toBe(true);
  });

  test('a search finds all sites within its radius', () => {
    for (const north of [0, 0.003, 0.006, 0.009]) {
      const place = { lat: here.lat + north, lng: here.lng };
      const around = sitesNear(place, 1500, 450);
      for (const radiusM of [300, 600, 1200]) {
        const within = around.filter(({ distanceM }) => distanceM <= radiusM);
        expect(sitesNear(place, radiusM, 450)).toEqual(within);
      }
    }
  });

  test('there is something to scan nearby, and each kind of point within walking distance', () => {
    const open = near.filter(({ site }) => !site.buried);
    expect(open.find(({ site }) => site.ground?.layer)?.distanceM).toBeLessThan(900);
    const kinds = {
      area: open.some(({ site }) => site.isArea),
      tidal: open.some(({ site }) => site.tidal),
      buried: near.some(({ site }) => site.buried),
      layers: new Set(open.flatMap(({ site }) => site.ground?.layer?.id ?? [])).size > 2,
    };
    expect(kinds).toEqual({ area: true, tidal: true, buried: true, layers: true });
  });

  test('the tide uncovers only rock with something to find', () => {
    expect(near.filter(({ site }) => site.tidal && !site.ground?.layer)).toEqual([]);
  });

  test('some creatures are real finds, recorded nearby', () => {
    const found = near.flatMap(({ site }) =>
      candidatesOf(site.id, site, site.ground, site.isArea, 0).map((own) => ({ ...own, site })),
    );
    const real = found.filter(({ kind }) => kind === 'CONFIRMED');
    expect(real.length / found.length).toBeGreaterThan(0.15);
    const distances = real.map(({ site, genus }) => distanceToFind(site, genus).meters);
    expect(Math.max(...distances)).toBeLessThanOrEqual(100_000);
  });

  test('all sites in a part of the town return the same list, so that they share one signal', () => {
    const part = sitesOfPart(near[0]!.site);
    expect(part).toContain(near[0]!.site);
    expect(part.every((site) => sitesOfPart(site)[0] === part[0])).toBe(true);
  });

  test('walking routes between points have no great detours', () => {
    for (const { site, distanceM: distance } of near.filter((_, i) => i === 40 || i === 240)) {
      const way = footRoute(here, site) ?? [];
      const walked = way.slice(1).reduce((sum, at, i) => sum + distanceM(way[i]!, at), 0);
      expect(walked).toBeGreaterThanOrEqual(distance * 0.999);
      expect(walked).toBeLessThan(distance * 2 + 500);
    }
  });
});

test('a walking route crosses the 180th meridian', () => {
  const here = towns['the 180th meridian'];
  const beyond = sitesNear(here, 2000, 100).find(({ site }) => site.lng < 0);
  const way = footRoute(here, beyond!.site) ?? [];
  const walked = way.slice(1).reduce((sum, at, i) => sum + distanceM(way[i]!, at), 0);
  expect(walked).toBeLessThan(beyond!.distanceM * 2 + 500);
  expect(way.filter(({ lng }) => Math.abs(lng) > 180)).toEqual([]);
});

test.each([
  [0, 1, 120],
  [119, 1, 1],
  [120, 2, 160],
  [1_000_000, topLevel, 0],
])('%i experience is level %i, and the next level needs %i more', (xp, level, xpToNext) => {
  expect(levelOf(xp)).toMatchObject({ level, xpToNext });
});

test('the creatures of a site are all different, and each revival adds one', () => {
  const { site } = sitesNear(towns.London, 5000, 300).find((near) => near.site.ground?.layer)!;
  const first = candidatesOf(site.id, site, site.ground, false, 0);
  const revived = candidatesOf(site.id, site, site.ground, false, 1);
  expect(revived.slice(0, -1)).toEqual(first);
  expect(new Set(revived.map(({ genus }) => genus.id)).size).toBe(revived.length);
  expect(candidatesOf(site.id, site, null, false, 0)).toEqual([]);
});

describe('an album', () => {
  const layer = layers[0]!;
  const own = generaOfLayer(layer.id);
  const empty = { cells: {}, extras: [] };

  test.each([
    ['a reconstruction opens its cell', {}, own[0]!.id, 'INFERRED', 'newCell'],
    ['a real find turns it gold', { [own[0]!.id]: 'open' }, own[0]!.id, 'CONFIRMED', 'goldCell'],
    ['gold stays gold', { [own[0]!.id]: 'gold' }, own[0]!.id, 'INFERRED', 'repeat'],
    ['a real find without a cell becomes an extra', {}, 'ginkgo', 'CONFIRMED', 'extra'],
    ['a reconstruction without a cell does not', {}, 'ginkgo', 'INFERRED', 'none'],
  ] as const)('%s', (_, cells, taxonId, kind, outcome) => {
    expect(putInAlbum(layer.id, { ...empty, cells }, taxonId, kind).outcome).toBe(outcome);
  });

  test('a full volume closes once and unlocks the next', () => {
    const [first, second] = volumesOf(layer.id, {});
    const cells = Object.fromEntries(first!.genera.slice(1).map(({ id }) => [id, 'open' as const]));
    expect(second?.locked).toBe(true);
    const change = putInAlbum(layer.id, { ...empty, cells }, first!.genera[0]!.id, 'INFERRED');
    expect(change.closedNow).toBe(true);
    expect(volumesOf(layer.id, change.cells)[1]?.locked).toBe(false);
    expect(nextAfter(layer.id, { [albumKeyOf(layer)]: change })).toEqual({
      kind: 'nextVolume',
      volume: 2,
    });
    const again = putInAlbum(layer.id, change, first!.genera[0]!.id, 'CONFIRMED');
    expect(again).toMatchObject({ outcome: 'goldCell', closedNow: false });
  });
});

test('a later volume closes only after the earlier ones, and full albums are never suggested next', () => {
  const layer = layers[0]!;
  const [first, second] = volumesOf(layer.id, {});
  const last = first!.genera[0]!.id;
  const all = [...first!.genera, ...second!.genera].map(({ id }) => [id, 'open' as const]);
  const cells = Object.fromEntries(all.filter(([id]) => id !== last));
  expect(volumesOf(layer.id, cells)[1]).toMatchObject({ locked: false, closed: false });
  const change = putInAlbum(layer.id, { cells, extras: [] }, last, 'INFERRED');
  expect(change.closedNow).toBe(true);
  expect(volumesOf(layer.id, change.cells)[1]?.closed).toBe(true);
  const other = layers[3]!;
  const albums = { [albumKeyOf(layer)]: change, [albumKeyOf(other)]: { cells: {}, extras: [] } };
  expect(nextAfter(layer.id, albums)).toMatchObject({ kind: 'nextAlbum', key: albumKeyOf(other) });
});

test.each([
  [0.9, 'COMMON', 'COMMON'],
  [0.9, 'UNCOMMON', 'UNCOMMON'],
  [0.19, 'COMMON', 'UNCOMMON'],
  [0.19, 'RARE', 'RARE'],
  [0.001, 'UNCOMMON', 'SINGULAR'],
] as const)('a random value of %f with a minimum of %s gives %s', (roll, least, finish) => {
  expect(randomFinish(() => roll, least)).toBe(finish);
});

test('weather revives a site, but only after a rest', () => {
  const since = new Date('2026-05-10T00:00:00Z');
  const after = (hours: number) => new Date(since.getTime() + hours * 3600 * 1000);
  expect(weatherEventSince(towns.Moscow, since, after(11))).toBeNull();
  const event = weatherEventSince(towns.Moscow, since, after(30 * 24));
  expect(event && Date.parse(event.at)).toBeGreaterThan(after(11).getTime());
});

test.each(['Moscow', 'Tromsø'] as const)('a revived site stays open all winter in %s', (town) => {
  const since = new Date('2026-10-10T00:00:00Z');
  const eventOnDay = (day: number) =>
    weatherEventSince(towns[town], since, new Date(since.getTime() + day * 24 * 3600 * 1000));
  const event = eventOnDay(30);
  expect(event).not.toBeNull();
  for (let day = 31; day < 200; day += 1) expect(eventOnDay(day)).toEqual(event);
  expect(eventOnDay(2)).toBeNull();
});

test('there are two low tides a day, and each allows one scan', () => {
  const low = new Date(lowTideAt(towns.London, new Date('2026-05-01T00:00:00Z'), null).lowWaterAt!);
  const later = (hours: number) => new Date(low.getTime() + hours * 3600 * 1000);
  const pending = (now: Date, read: Date | null) =>
    lowTideAt(towns.London, now, read?.toISOString() ?? null).readingPending;
  expect(lowTideAt(towns.London, low, null).openNow).toBe(true);
  expect(lowTideAt(towns.London, later(4), null).openNow).toBe(false);
  expect([pending(later(1), low), pending(later(12.4), low)]).toEqual([false, true]);
});

test.each([
  ['noon at midsummer', '2026-06-21T12:00:00Z', 61, 63],
  ['midnight', '2026-06-21T00:00:00Z', -16, -14],
  ['noon at midwinter', '2026-12-21T12:00:00Z', 14, 16],
])('the height of the sun over Greenwich at %s', (_, at, from, to) => {
  const height = sunHeight({ lat: 51.48, lng: 0 }, new Date(at));
  expect(height).toBeGreaterThan(from);
  expect(height).toBeLessThan(to);
});

test.each([
  ['08-12', 'London', 'perseids'],
  ['08-12', 'Sydney', null],
  ['07-30', 'Sydney', 'deltaAquariids'],
  ['12-14', 'Sydney', 'geminids'],
  ['12-15', 'London', null],
] as const)('the meteor shower of %s in %s', (night, town, shower) => {
  expect(meteorShowerAt(towns[town], night)).toBe(shower);
});
