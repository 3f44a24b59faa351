import { pick } from '../../world/chance.ts';
import type { Player } from './player.ts';
import { type Read, species } from './readAll.ts';
import { lookAround } from './walking.ts';

/** The largest radius in which the app requests points. */
const farthestM = 5000;

/** Checks that a card's own screen agrees with the list, apart from additional fields. */
async function compareCard(read: Read, { phone, agree, chance }: Player): Promise<void> {
  const cards = species(read)?.items ?? [];
  if (cards.length === 0) return;
  const card = pick(cards, chance);
  const detail = await phone.call('GET /v1/cards/:cardId', { params: { cardId: card.id } });
  const { parts: _, find: __, nearLayer: ___, study, ...same } = detail;
  const { study: progress, ...listed } = card;
  agree('a card on its own screen', { album: listed, screen: same });
  agree('the study of a card', {
    album: progress?.step,
    screen: study?.step,
    facts: (study?.facts?.length ?? 0) + 1,
  });
}

/** Checks that the summary of the first week agrees with its poster. */
async function compareWeek({ me }: Read, { phone, ledger, agree }: Player): Promise<void> {
  const week = me.newbieWeek?.screenPending;
  if (!week) return;
  const body = { source: 'week', locale: 'en' } as const;
  const { phrase } = await phone.call('POST /v1/share/draft', { body });
  agree("the first week's summary", {
    screen: [week.creatures, week.oldest?.name, Math.round(week.oldest?.ageMa ?? 0)],
    poster: [phrase.params.count, phrase.params.name, Math.round(phrase.params.ageMa ?? 0)],
  });
  const isShiny = ({ finish }: { finish: string }) => !['COMMON', 'UNCOMMON'].includes(finish);
  agree('shiny cards of the first week', {
    screen: week.shiny,
    ledger: Object.values(ledger.creatures).filter(isShiny).length,
  });
}

/** Checks that the strong signal of the first week stays on the map until it was used. */
async function compareSignal({ me }: Read, player: Player): Promise<void> {
  const gift = me.newbieWeek?.gifts.find(({ kind }) => kind === 'signal');
  if (!player.ledger.signalOwed || gift?.state !== 'given') return;
  const points = await lookAround(player, farthestM);
  player.agree("the first week's signal is on the map", {
    map: points.some(({ signal }) => signal?.gift),
    promised: true,
  });
}

/** Checks that givers are notified of the same result as the receivers. */
async function compareNews({ gifts }: Read, { phone, ledger, agree, chance }: Player) {
  agree('gifts that were opened', {
    news: gifts.opened.map(({ id, outcome }) => `${id} ${outcome}`).sort(),
    ledger: [...ledger.opened].map(([id, outcome]) => `${id} ${outcome}`).sort(),
  });
  if (chance() < 0.5) return;
  await phone.call('POST /v1/me/gifts/opened/seen', { body: {} });
  ledger.opened.clear();
}

/** Checks that everything announced by a response has arrived. */
export async function comparePromises(read: Read, player: Player): Promise<void> {
  await compareCard(read, player);
  await compareWeek(read, player);
  await compareSignal(read, player);
  await compareNews(read, player);
}
