import type { Tier } from '../../../src/contract/card.ts';
import type { SampleKind } from '../../../src/contract/gifts.ts';
import { pick } from '../../world/chance.ts';
import { jpeg } from '../jpeg.ts';
import { hearKit, hearMe } from './hear.ts';
import { hearPouch, hearStone, hearStudy } from './hearPouch.ts';
import type { Held, Spare } from './ledger.ts';
import { hourMs, type Player } from './player.ts';
import { endWalk, rest } from './walking.ts';

type Told = { kind: SampleKind; finish: Tier };
const looks = (spares: readonly Told[]) => spares.map(({ kind, finish }) => `${kind} ${finish}`);

/** Checks that the pouch contains exactly the creature's recorded spares, and stores their ids. */
export async function countSpares(player: Player, held: Held): Promise<void> {
  const { samples } = await player.phone.call('GET /v1/me/trades/stacks/:cardId', {
    params: { cardId: held.cardId },
    query: {},
  });
  const found = samples
    .filter(({ onShelf }) => !onShelf)
    .map(({ sampleId: id, kind, finish }): Spare => ({ id, kind, finish }));
  const isKnown = ({ id }: Spare) => held.spares.some((spare) => spare.id === id);
  const named = held.spares.filter(({ id }) => id !== null);
  player.agree('spares of a creature', {
    pouch: [found.filter(isKnown).length, ...looks(found.filter((one) => !isKnown(one))).sort()],
    ledger: [named.length, ...looks(held.spares.filter(({ id }) => id === null)).sort()],
  });
  held.spares = found;
}

export async function openStones(player: Player): Promise<void> {
  const { phone, ledger, chance, agree } = player;
  const pouch = await phone.call('GET /v1/me/pouch');
  hearPouch(player, pouch);
  for (const { id: stoneId } of pouch.stones) {
    if (ledger.guest && (await hearMe(player)).user.guestDemoEnded) return;
    if (chance() < 0.3) continue;
    const open = () =>
      phone.call('POST /v1/me/pouch/stones/:stoneId/open', { params: { stoneId } });
    const answer = await open();
    hearStone(player, answer);
    if (chance() > 0.1) continue;
    // Repeat the request later, as if the response had been lost.
    await rest(player, chance() * 2 * hourMs);
    const { result } = await open();
    agree('content of a stone', { first: answer.result, repeated: result });
  }
}

export async function study(player: Player): Promise<void> {
  const { phone, ledger, agree } = player;
  const { samples = [] } = await phone.call('GET /v1/me/pouch');
  for (const { cardId, cardKey, step, need } of samples.filter(({ ready }) => ready)) {
    if (ledger.guest && (await hearMe(player)).user.guestDemoEnded) return;
    const held = ledger.creatures[cardKey]!;
    await countSpares(player, held);
    const before = held.spares;
    const targetStep = step === 1 ? 2 : 3;
    const answer = await phone.call('POST /v1/me/pouch/samples/:cardId/study', {
      params: { cardId },
      body: { targetStep },
    });
    hearStudy(player, cardKey, answer);
    // The response does not name the spares that were used.
    const { samples: left } = await phone.call('GET /v1/me/trades/stacks/:cardId', {
      params: { cardId },
      query: {},
    });
    held.spares = before.filter(({ id }) => left.some(({ sampleId }) => sampleId === id));
    agree('spares after a study', {
      response: answer.study.samples,
      pouch: held.spares.length,
      ledger: before.length - (need ?? 0),
    });
  }
}

export async function openAlbum(player: Player): Promise<void> {
  const { phone, ledger, chance } = player;
  const { albums } = await phone.call('GET /v1/collection', { query: {} });
  if (!ledger.kitDone.has('openAlbum')) {
    const body = { event: 'albumOpened' } as const;
    hearKit(player, (await phone.call('POST /v1/me/starter-kit/events', { body })).starterKit);
  }
  const missing = albums?.current?.volumes.flatMap(({ cells }) =>
    cells.filter(({ state }) => state === 'gray'),
  );
  if (!missing || missing.length === 0 || chance() < 0.5) return;
  const { taxonId } = pick(missing, chance);
  const answer = await phone.call('PUT /v1/me/where-to-look/target', { body: { taxonId } });
  ledger.goal = taxonId;
  hearKit(player, answer.starterKit);
}

export async function dressUp({ phone, ledger, agree, chance }: Player): Promise<void> {
  const { looks: all } = await phone.call('GET /v1/looks');
  const { id, place, name } = pick(
    all.filter(({ owned }) => owned),
    chance,
  );
  const { deviceLook } = await phone.call('POST /v1/looks/wear', { body: { lookId: id } });
  agree('the look that was put on', { worn: deviceLook[place]?.name, chosen: name });
  if (chance() < 0.5) await phone.call('POST /v1/looks/seen');
  const { badges } = await phone.call('GET /v1/badges');
  for (const { key, grade, isNew } of badges) if (isNew) ledger.badges[key] = grade;
  await phone.call('POST /v1/badges/seen');
}

/** Closes the celebrations that the app shows over the map. */
export async function celebrate({ phone }: Player): Promise<void> {
  const { newbieWeek, starterKit } = await phone.call('GET /v1/me');
  if (newbieWeek?.screenPending) await phone.call('POST /v1/me/newbie-week/seen');
  if (starterKit?.screen !== 'none') await phone.call('POST /v1/me/starter-kit/screen-seen');
}

export async function swapTask(player: Player): Promise<void> {
  const { phone, agree } = player;
  const { walkTask } = await hearMe(player);
  if (!walkTask || walkTask.done) return;
  const { walkTask: other } = await phone.call('POST /v1/walk-task/replace', {
    query: { taskId: walkTask.id },
    body: {},
  });
  const { walkTask: told } = await hearMe(player);
  agree('the walk task', { swapped: other.id, account: told?.id });
}

/** Shares a card by link. */
export async function share({ phone, ledger, chance }: Player): Promise<void> {
  const cards = Object.values(ledger.creatures);
  if (cards.length === 0) return;
  const { cardId } = pick(cards, chance);
  const card = { source: 'card', cardId, locale: 'en' } as const;
  const { variantKey } = await phone.call('POST /v1/share/draft', { body: card });
  await phone.call('POST /v1/share', { body: { ...card, variantKey, image: jpeg() } });
}

/** Checks the summary of the last walk against the ledger. */
export async function readSummary(player: Player): Promise<void> {
  const { phone, ledger, agree, chance } = player;
  const { current } = await phone.call('GET /v1/walks/summary');
  agree('a walk has begun', { server: current !== null, player: ledger.walk !== null });
  if (current?.canFinish && chance() < 0.5) {
    await phone.call('POST /v1/walks/current/finish');
    endWalk(player);
  }
  const { summary } = await phone.call('GET /v1/walks/summary');
  const { walked } = ledger;
  agree('a walk summary is available', { server: summary !== null, player: walked !== null });
  if (!summary || !walked) return;
  agree('new creatures of a walk', {
    summary: summary.newCards.map(({ cardKey }) => cardKey),
    found: walked.cards,
  });
  agree('points of a walk', { summary: summary.points, reached: walked.points.size });
  agree('scans of a walk', { summary: summary.pointScans, made: walked.scans });
  agree('length of a walk', {
    'off by 50 m': Math.abs((summary.km ?? 0) - walked.km) > 0.05,
    no: false,
  });
  agree('experience of a walk', {
    summary: summary.xp?.gained ?? 0,
    ledger: walked.xp - walked.xpBefore,
  });
  const waiting = [...walked.stones].filter((id) => ledger.stones.has(id)).length;
  agree('unopened stones of a walk', {
    summary: summary.broughtHome?.stones ?? 0,
    waiting,
  });
  const done = walked.tasksDone.at(-1);
  if (done) {
    const { id, done: isDone } = summary.walkTask ?? {};
    agree('the task completed on a walk', { summary: [id, isDone], ledger: [done, true] });
  }
  // The summary has no starter kit if it was completed on an earlier walk.
  agree('starter kit goals of a walk', {
    summary: summary.starterKit?.doneOnWalk,
    ledger: walked.kitDone,
  });
  await phone.call('POST /v1/walks/:walkId/seen', { params: { walkId: summary.id } });
  ledger.walked = null;
}
