import { randomUUID } from 'node:crypto';
import { z } from 'zod';
import type { Look } from '../../src/contract/looks.ts';
import { type GoogleIdentity, googleIdentity } from '../auth/googleIdentity.ts';
import type { Game } from '../game.ts';
import { anonymousEndpoint, endpoint, type Lang } from '../http/endpoint.ts';
import { HttpError } from '../http/httpError.ts';
import { giveBadgeLooks } from '../play/badgeProgress.ts';
import { catchUp } from '../play/catchUp.ts';
import { countsOf } from '../play/counts.ts';
import { giveLevelLooks } from '../play/experience.ts';
import { returnOwnGifts } from '../play/gifts.ts';
import { receiveGuest } from '../play/receiveCreature.ts';
import { passOnVisits } from '../play/visits.ts';
import { giveLook } from '../play/wardrobe.ts';
import type { Player } from '../store/players.ts';
import { newSave } from '../store/saveTable.ts';
import { randomGameName } from '../world/gameNames.ts';
import { levelOf } from '../world/levels.ts';
import { lookOfCondition } from '../world/looks.ts';

const body = { idToken: z.string().min(50).max(4096) };

type Call = { game: Game; isLocal: boolean; body: { idToken: string } };

async function identityOf(call: Call): Promise<GoogleIdentity> {
  const { google } = call.game;
  // The tokens of the built-in test accounts are not signed. Anyone on the network could forge one.
  const settings = { ...google, acceptStandIn: google.acceptStandIn && call.isLocal };
  const identity = await googleIdentity(call.body.idToken, settings).catch((error: unknown) => {
    console.error('Cannot verify a Google sign-in:', error);
    throw new HttpError(503, 'GOOGLE_UNREACHABLE');
  });
  if (!identity) throw new HttpError(401, 'GOOGLE_TOKEN_INVALID');
  return identity;
}

/** The first sign-in gives a look, and puts it on. */
function giveSignInLook({ save }: Player, lang: Lang): Look[] {
  const rule = lookOfCondition('gift', 'signIn');
  if (!rule || save.looks[rule.id]) return [];
  save.worn[rule.place] = rule.id;
  return [giveLook(save, rule, lang)].filter((look) => look !== null);
}

const asAccount = (
  player: Pick<Player, 'id' | 'createdAt' | 'save'>,
  { sub, email, name }: GoogleIdentity,
): Player => ({
  ...player,
  guest: false,
  // The device id and secret belong to guests only. From now on they would create a new guest.
  deviceId: null,
  deviceSecretHash: null,
  googleSub: sub,
  email,
  displayName: name,
});

function newAccount(game: Game, identity: GoogleIdentity): Player {
  const createdAt = game.now().toISOString();
  const save = newSave(createdAt, randomGameName(Math.random));
  return asAccount({ id: randomUUID(), createdAt, save }, identity);
}

/** Moves all other data of the guest to the account. */
function moveAway(game: Game, guest: Player, accountId: string): void {
  game.answers.move(guest.id, accountId);
  game.openedStones.move(guest.id, accountId);
  game.sharedPages.move(guest.id, accountId);
  game.gifts.move(guest.id, accountId);
  game.spares.move(guest.id, accountId);
  game.friends.move(guest.id, accountId);
  game.trades.move(guest.id, accountId);
  game.invites.move(guest.id, accountId);
  passOnVisits(game, guest, accountId);
  game.players.delete(guest.id);
}

export const googleEndpoints = [
  anonymousEndpoint(
    'POST /v1/auth/google',
    async (call) => {
      const { game, lang } = call;
      const identity = await identityOf(call);
      return game.transaction(() => {
        const known = game.players.byGoogle(identity.sub);
        const player = known ?? newAccount(game, identity);
        const looksGained = giveSignInLook(player, lang);
        game.players.put(player);
        const accessToken = game.tokens.issue(player.id, Date.now());
        return { accessToken, created: !known, merged: null, looksGained };
      });
    },
    { body },
  ),

  endpoint(
    'POST /v1/auth/google/link',
    async (call) => {
      const { game, lang } = call;
      const identity = await identityOf(call);
      return game.transaction(() => {
        const player = game.players.byId(call.player.id);
        if (!player) throw new HttpError(401, 'USER_NOT_FOUND');
        if (player.googleSub !== null) throw new HttpError(409, 'ALREADY_LINKED');
        const known = game.players.byGoogle(identity.sub);
        // Apply what has happened since the last request of either, before merging.
        if (known) for (const one of [known, player]) catchUp({ ...call, player: one });
        const account = known
          ? { ...known, save: receiveGuest(known.save, player.save) }
          : asAccount(player, identity);
        account.save.guestDemoEnded = false;
        const looksGained = giveSignInLook(account, lang);
        game.players.put(account);
        if (known) {
          // The merged save may reach levels and badges that neither had.
          giveLevelLooks(account.save, 0, lang);
          giveBadgeLooks({ save: account.save, lang });
          moveAway(game, player, known.id);
          returnOwnGifts(catchUp({ ...call, player: account }));
        }
        const { creatures } = countsOf(account.save);
        return {
          accessToken: game.tokens.issue(account.id, Date.now()),
          merged: known ? { creatures, level: levelOf(account.save.totalXp).level } : null,
          looksGained,
        };
      });
    },
    { body },
  ),
];
