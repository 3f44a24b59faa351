import type { Locator } from '@playwright/test';
import { pick } from '../../server/world/chance.ts';
import { levelOf } from '../../server/world/levels.ts';
import type { MapPointsAnswer } from '../../src/contract/mapPoints.ts';
import type { ScanAnswer } from '../../src/contract/scan.ts';
import { expect, test } from '../game.ts';
import { button } from '../steps.ts';
import type { Phone } from './phone.ts';
import { commonFaults, handOver, playRounds, type Round } from './rounds.ts';

type Place = { id: string; lat: number; lng: number };
type Report = { id: string; playerId: string; left?: string };

const paths = ['/v1/scan', '/v1/scan', '/v1/scan', '/v1/map-points', '/v1/auth/guest', '/v1/*'];
const ground = 'here';

/** Runs in the page. Records every report that opens, and the player who was signed in. */
function noteReports(): void {
  let open: string | undefined;
  const read = (name: string) => localStorage.getItem(name) ?? '';
  new MutationObserver(() => {
    const id = document.querySelector<HTMLElement>('[data-testid^="report "]')?.dataset.testid;
    if (id === open) return;
    open = id;
    if (!id) return;
    const claims = read('yothkelva::secure:dovazerav.accessToken').split('.')[1] ?? '';
    const playerId = JSON.parse(atob(claims.replaceAll('-', '+').replaceAll('_', '/'))).sub;
    const reports = JSON.parse(read('reports') || '[]');
    localStorage.setItem('reports', JSON.stringify([...reports, { id, playerId }]));
  }).observe(document, { childList: true, subtree: true });
}

const reportOf = ({ site, reading }: ScanAnswer) =>
  `report ${site.siteKey} ${reading?.scanCount ?? 0}`;

/** Presses a button if it exists, immediately, even while it moves. */
const press = async (target: Locator) => {
  if (await target.count())
    await target.dispatchEvent('click', {}, { timeout: 500 }).catch(() => {});
};

/**
 * A walk from point to point. Records the scans that the player starts and the reports that open.
 */
async function setOut(round: Round) {
  const { phone, game, note, chance } = round;
  const { page } = phone;
  await page.addInitScript(noteReports);
  const report = page.getByTestId(/^report /);
  const scanKey = button(page, 'SCAN');

  let at: Place | null = null;
  let ahead: Place | null = null;
  page.on('response', async (response) => {
    if (!response.url().includes('/v1/map-points')) return;
    const answer: MapPointsAnswer | null = await response.json().catch(() => null);
    ahead = answer?.nearestUnread?.point ?? ahead;
  });

  /** Number of scans that the player has started at each place. */
  const asked = new Map<string, number>();
  /** The sweep offers this button after a while without a touch. */
  const finishSweep = () => press(button(page, 'Let the instrument finish it'));
  const pad = page.getByLabel(/^The strip under your finger/);
  /** Holds the finger at one end of the pad, then at the other, so that the probe follows. */
  const strokePad = async (times: number) => {
    const box = (await pad.count())
      ? await pad.boundingBox({ timeout: 500 }).catch(() => null)
      : null;
    if (!box) return;
    const ends = [20, box.width - 20].map((x) => [box.x + x, box.y + box.height - 40] as const);
    for (let time = 0; time <= times; time += 1) {
      const [x, y] = ends[time % 2] ?? [0, 0];
      await page.mouse.move(x, y);
      if (time === 0) await page.mouse.down();
      await phone.wait(1500);
    }
    await page.mouse.up();
  };

  const shown = () =>
    page.evaluate((): Report[] => JSON.parse(localStorage.getItem('reports') ?? '[]'));

  return {
    report,
    asked,
    shown,

    scan: async () => {
      if (!(await scanKey.isVisible())) return;
      const place = at?.id ?? ground;
      const seen = (await shown()).filter(({ id }) => id.includes(place));
      // Until its report was seen, another press repeats the same scan.
      asked.set(place, Math.max(asked.get(place) ?? 0, new Set(seen.map(({ id }) => id)).size + 1));
      note(`press SCAN at ${place}`);
      await press(scanKey);
      await strokePad(Math.floor(chance() * 4));
      await phone.wait(chance() * 15_000);
      await strokePad(Math.floor(chance() * 4));
      await finishSweep();
    },
    finishSweep,

    leaveReport: async () => {
      if ((await report.count()) === 0) return;
      const id = await report.getAttribute('data-testid', { timeout: 500 }).catch(() => null);
      if (!id) return;
      await phone.until(`${id} is closed`, async () => {
        await button(page, 'To the map')
          .click({ timeout: 500 })
          .catch(() => {});
        return (await report.count()) === 0;
      });
      // Records that this report was closed: it must not be shown again.
      await page.evaluate((left) => {
        const reports: Report[] = JSON.parse(localStorage.getItem('reports') ?? '[]');
        const playerId = reports.findLast((report) => report.id === left)?.playerId ?? '';
        localStorage.setItem('reports', JSON.stringify([...reports, { id: left, playerId, left }]));
      }, id);
    },

    walkOn: async () => {
      if (!ahead) return;
      at = ahead;
      note(`walks to ${at.id}`);
      await game.control('/dev/clock', { hours: 0.25 });
      await page.evaluate((fix) => window.phone?.location.set(fix), { lat: at.lat, lng: at.lng });
      await phone.wait(3000);
    },
  };
}

type Walk = Awaited<ReturnType<typeof setOut>>;

/** Does nothing if the tabs are covered, or if nobody is signed in. */
const openTab = ({ page }: Phone, name: string) => press(page.getByRole('tab', { name }));

/** Does one random thing that can interfere with a scan. */
async function disturb(round: Round, walk: Walk): Promise<void> {
  const { chance, phone } = round;
  const aMoment = () => phone.wait(chance() ** 3 * 30_000);
  const things: (() => Promise<unknown>)[] = [
    aMoment,
    walk.scan,
    () => phone.open(pick(['/', '/', '/profile'], chance)),
    ...commonFaults(round, walk.scan),
    () => openTab(phone, pick(['Map', 'Album', 'Profile'], chance)),
  ];
  await pick(things, chance)();
  await aMoment();
}

const isQuiet = async ({ phone }: Round, walk: Walk) => {
  if (await walk.report.count()) return false;
  // Until the next player is signed in, the phone still stores data of the previous one.
  if (!(await phone.stored('secure', 'accessToken'))) return false;
  return ((await phone.stored('file', 'scan.json')) ?? 'null') === 'null';
};

/** Stops all faults, and waits until every pending report was shown and closed. */
async function settle(round: Round, walk: Walk): Promise<void> {
  const { chance, phone, troubles } = round;
  await troubles.calm();
  if (chance() < 0.3) await phone.open();
  else await openTab(phone, 'Map');
  let quietFor = 0;
  await phone.until('all reports were shown', async () => {
    await walk.finishSweep();
    await walk.leaveReport();
    quietFor = (await isQuiet(round, walk)) ? quietFor + 1 : 0;
    return quietFor > 10;
  });
}

/** Compares the scans on the server with the reports that each player has seen. */
async function check({ game, phone }: Round, walk: Walk, gone: string[]): Promise<void> {
  const { scans } = (await game.control('/dev/scans')) as {
    scans: { playerId: string; answer: ScanAnswer }[];
  };
  const reports = await walk.shown();
  for (const { id, totalXp } of await game.players()) {
    const held = scans
      .filter(({ playerId }) => playerId === id)
      .map(({ answer }) => reportOf(answer));
    const told = reports.filter(({ playerId }) => playerId === id);
    const seen = told.filter(({ left }) => !left).map((report) => report.id);
    expect(held, 'mixed up: the report of another player’s scan').toEqual(
      expect.arrayContaining(seen),
    );
    const again = told.filter((report, index) =>
      told.slice(0, index).some(({ left }) => left === report.id),
    );
    expect(again, 'repeated: a report that was already closed').toEqual([]);
    // A player who gave the phone away cannot see the remaining reports.
    if (gone.includes(id)) continue;

    expect(seen, 'lost: a scan without a report').toEqual(expect.arrayContaining(held));
    for (const [place, times] of walk.asked) {
      const made = held.filter((report) => report.includes(place)).length;
      expect(made, `repeated: scans of ${place}`).toBeLessThanOrEqual(times);
    }
    const log = JSON.parse((await phone.stored('file', 'activityLog.json')) ?? '[]');
    const lines = log.filter(({ key: name }: { key?: string }) =>
      /^activityLog.scan/.test(name ?? ''),
    );
    expect(lines, 'entries in the log').toHaveLength(held.length);
    const { level, xpToNext } = levelOf(totalXp);
    const line = phone.page.getByLabel(`To level ${level + 1}. ${xpToNext} XP`);
    await phone.until(`the profile shows ${totalXp} XP`, async () => {
      // The map may have opened in front of the profile.
      await openTab(phone, 'Profile');
      return line.isVisible();
    });
  }
}

async function play(round: Round): Promise<void> {
  const { chance, phone, troubles, game } = round;
  const walk = await setOut(round);
  const gone: string[] = [];
  await phone.open();
  await phone.until('the SCAN button is visible', () => button(phone.page, 'SCAN').isVisible());

  const handsOverAt = chance() < 0.25 ? Math.floor(chance() * 2) : null;
  for (let step = 0; step < 2; step += 1) {
    while (chance() < 0.5) await troubles.stir(paths);
    await walk.scan();
    while (chance() < 0.6) await disturb(round, walk);
    if (step === handsOverAt) {
      walk.asked.clear();
      gone.push(...(await game.players()).map(({ id }) => id));
      await handOver(round);
    }
    if (chance() < 0.7) await walk.leaveReport();
    await walk.walkOn();
  }
  await settle(round, walk);
  await check(round, walk, gone);
}

playRounds('scanning at a press', 3, play);

test.describe(() => {
  test.use({ sweeps: true });
  playRounds('scanning by hand', 3, play);
});
