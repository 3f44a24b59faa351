import { createHash } from 'node:crypto';
import type { Card, EnvironmentCode } from '../../src/contract/card.ts';
import type { ShareDraftAnswer, SharePhrase, ShareRequest } from '../../src/contract/share.ts';
import { HttpError } from '../http/httpError.ts';
import type { SavedCreature, SavedGroundCard } from '../store/playerSave.ts';
import { layerOfAlbum, volumesOf } from '../world/albums.ts';
import { monthThere } from '../world/days.ts';
import { tierRank } from '../world/finish.ts';
import { genusById, genusName } from '../world/genera.ts';
import { albumTitle, rockName } from '../world/shareWords.ts';
import { siteById } from '../world/sites.ts';
import { cardIn, creatureCard, middleAge } from './cards.ts';
import { countsOf } from './counts.ts';
import { groundCard } from './groundCards.ts';
import { gameNameOf } from './names.ts';
import type { RequestContext } from './requestContext.ts';
import { oldestOf, weekCells } from './week.ts';

/** The texts of a shared poster, and its card. */
type ShareDraft = Pick<
  ShareDraftAnswer,
  'playerName' | 'phrase' | 'card' | 'place' | 'month' | 'ribbon' | 'variantKey'
> & {
  /** Identifies the shared thing, whichever screen it was shared from. */
  thing: string;
  title: string;
};

type Told = Pick<ShareDraft, 'phrase' | 'card' | 'thing' | 'title'> &
  Partial<Pick<ShareDraft, 'place' | 'month' | 'ribbon'>>;

const notFound = () => new HttpError(404, 'CARD_NOT_FOUND');
const notDone = () => new HttpError(409, 'NOTHING_TO_SHARE');

/** Environments that the app can describe in a phrase. */
const pictured: readonly EnvironmentCode[] = [
  'REEF',
  'MARINE_SHALLOW',
  'MARINE_DEEP',
  'COASTAL_DELTAIC',
  'FLUVIAL',
  'LACUSTRINE',
  'ARID_CONTINENTAL',
  'GLACIAL',
  'VOLCANIC_SURFACE',
];

function creaturePhrase(card: Card, name: string): SharePhrase {
  const ageMa = middleAge(card);
  const params = ageMa === undefined ? { name } : { name, ageMa };
  const detail = ageMa === undefined ? 'bare' : 'age';
  if (card.gift) {
    return { case: `${card.gift.kind === 'trade' ? 'traded' : 'gifted'}.${detail}`, params };
  }
  const env = pictured.find((code) => code === card.environment?.kind);
  const scene = env && ageMa !== undefined ? { ...params, env } : null;
  const kind = card.kind === 'CONFIRMED' ? 'find' : 'recon';
  if (scene) return { case: `${kind}.env`, params: scene };
  return { case: `${kind}.${detail}`, params };
}

const foundIn = ({ save }: RequestContext, at: string) => monthThere(at, save.timezone);

const firstFind = (
  context: RequestContext,
  { siteId, firstFoundAt }: SavedCreature | SavedGroundCard,
) => {
  const name = siteById(siteId ?? '')?.name[context.lang];
  return { place: name ? { name } : null, month: foundIn(context, firstFoundAt) };
};

function ofCard(context: RequestContext, cardId: string): Told {
  const { save, lang } = context;
  const creature = cardIn(save, save.creatures, cardId);
  if (creature) {
    const card = creatureCard(context, creature);
    const title = genusName(genusById(creature.taxonId)!, lang);
    return {
      thing: `card ${creature.id}`,
      title,
      card,
      phrase: creaturePhrase(card, title),
      ...firstFind(context, creature),
      ribbon: card.gift ? { kind: card.gift.kind ?? 'gift', from: card.gift.from } : null,
    };
  }
  const ground = cardIn(save, save.groundCards, cardId);
  // There is no phrase for places.
  if (ground?.track !== 'STRATUM') throw notFound();
  const card = groundCard(context, ground);
  const title = rockName(card.stratum?.rockKey ?? '', lang) ?? card.name ?? '';
  const ageMa = middleAge(card);
  const phrase = ageMa
    ? { case: 'layer.age', params: { name: title, ageMa } }
    : { case: 'layer.bare', params: { name: title } };
  return { thing: `card ${ground.id}`, title, card, phrase, ...firstFind(context, ground) };
}

const brightness = ({ finish, kind }: SavedCreature) =>
  tierRank(finish) + (kind === 'CONFIRMED' ? 0.5 : 0);

/** The poster of a full volume has its best card, and the month of the last find. */
function ofAlbum(context: RequestContext, albumId: string, number: number): Told {
  const { save, lang } = context;
  const layer = layerOfAlbum(albumId);
  const volumes = layer ? volumesOf(layer.id, save.albums[albumId]?.cells ?? {}) : [];
  const volume = volumes[number - 1];
  if (!layer || !volume?.closed) throw notDone();
  const cards = volume.genera.flatMap(({ id }) => save.creatures[id] ?? []);
  const [brightest] = cards.toSorted((a, b) => brightness(b) - brightness(a));
  if (!brightest) throw notDone();
  const title = albumTitle(layer, lang);
  const counts = { album: title, done: volume.x, total: volume.y };
  const last = cards
    .map(({ firstFoundAt }) => firstFoundAt)
    .sort()
    .at(-1)!;
  return {
    thing: `album ${albumId} ${number}`,
    title,
    card: creatureCard(context, brightest),
    phrase:
      volumes.length > 1
        ? { case: 'album.doneVolume', params: { ...counts, volume: number } }
        : { case: 'album.done', params: counts },
    month: foundIn(context, last),
  };
}

/** The poster of the first week has its oldest creature. */
function ofWeek(context: RequestContext): Told {
  const { save, lang } = context;
  const oldest = oldestOf(context);
  if (!oldest || save.week.days.length < weekCells) throw notDone();
  const name = genusName(genusById(oldest.cardKey)!, lang);
  const [count, ageMa] = [countsOf(save).creatures, middleAge(oldest)];
  return {
    thing: 'week',
    title: name,
    card: oldest,
    phrase:
      ageMa === undefined
        ? { case: 'week.bare', params: { count } }
        : { case: 'week.oldest', params: { name, ageMa, count } },
    month: save.week.days.at(-1)?.slice(0, 7) ?? null,
  };
}

function toldOf(context: RequestContext, request: ShareRequest): Told {
  if (request.source === 'album') return ofAlbum(context, request.albumId, request.volume);
  return request.source === 'week' ? ofWeek(context) : ofCard(context, request.cardId);
}

/** Texts and card of the poster for a find, a volume or the first week. Changes nothing. */
export function shareDraft(context: RequestContext, request: ShareRequest): ShareDraft {
  const told = { place: null, month: null, ribbon: null, ...toldOf(context, request) };
  const playerName = gameNameOf(context.save)[context.lang];
  const { phrase, place, month, ribbon, card } = told;
  const says = [playerName, phrase, place, month, ribbon, card.cardKey, card.kind, card.finish];
  const variantKey = createHash('sha256').update(JSON.stringify(says)).digest('hex').slice(0, 16);
  return { ...told, playerName, variantKey };
}
