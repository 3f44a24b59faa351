import type { PushRegistration } from '../../src/contract/profile.ts';
import type { Game } from '../game.ts';
import { HttpError } from '../http/httpError.ts';
import {
  frostHeave,
  homeCall,
  lowTide,
  tradeReceived,
  walkCall,
  washout,
} from '../push/messages.ts';
import type { PushMessage } from '../push/pushService.ts';
import type { Player } from '../store/players.ts';
import { type Site, sitesNear } from '../world/sites.ts';
import { playerMeant } from './playerState.ts';

const ofPlayer = { walkCall, homeCall, tradeReceived };
const ofPoint = { washout, frostHeave, lowTide };

export const messageKinds = [
  ...(Object.keys(ofPlayer) as (keyof typeof ofPlayer)[]),
  ...(Object.keys(ofPoint) as (keyof typeof ofPoint)[]),
];
type MessageKind = (typeof messageKinds)[number];

/** The nearest point that fits the notification, or else the nearest one. */
function pointFor({ save }: Player, kind: keyof typeof ofPoint): Site {
  const near = save.position ? sitesNear(save.position, 2000, 300) : [];
  const sites = near.map(({ site }) => site).filter(({ buried }) => !buried);
  const fits = ({ id, tidal }: Site) =>
    kind === 'lowTide' ? tidal : Boolean(save.sites[id]?.completedAt);
  const site = sites.find(fits) ?? sites[0];
  if (!site) throw new HttpError(409, 'NO_POSITION');
  return site;
}

const messageOf = (player: Player, kind: MessageKind): PushMessage =>
  kind in ofPoint
    ? ofPoint[kind as keyof typeof ofPoint](pointFor(player, kind as keyof typeof ofPoint))
    : ofPlayer[kind as keyof typeof ofPlayer];

/** Sends a notification now, even if the player has switched that kind off. */
export function sendMessage(game: Game, kind: MessageKind, token?: string) {
  const isMeant = (phone: PushRegistration) => token === undefined || phone.token === token;
  const player =
    token === undefined
      ? playerMeant(game)
      : game.players.all().find(({ save }) => save.pushTokens.some(isMeant));
  const phones = player?.save.pushTokens.filter(isMeant) ?? [];
  if (!player || phones.length === 0) throw new HttpError(409, 'NO_DEVICES');
  return { delivered: game.pushes.send(phones, messageOf(player, kind)) };
}
