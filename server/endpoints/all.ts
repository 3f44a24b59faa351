import type { CallName } from '../../src/contract/calls.ts';
import { featureOff } from '../http/apiFault.ts';
import { type Endpoint, endpoint, publicPage } from '../http/endpoint.ts';
import { authEndpoints } from './auth.ts';
import { collectionEndpoints } from './collection.ts';
import { googleEndpoints } from './google.ts';
import { mapEndpoints } from './map.ts';
import { pictureEndpoints } from './pictures.ts';
import { pouchEndpoints } from './pouch.ts';
import { profileEndpoints } from './profile.ts';
import { progressEndpoints } from './progress.ts';
import { scanEndpoints } from './scan.ts';
import { shareEndpoints } from './share.ts';
import { tileEndpoints } from './tiles.ts';
import { whereToLookEndpoints } from './whereToLook.ts';

const offered = [
  publicPage('/health', () => ({ ok: true })),
  ...authEndpoints,
  ...googleEndpoints,
  ...mapEndpoints,
  ...scanEndpoints,
  ...whereToLookEndpoints,
  ...collectionEndpoints,
  ...pouchEndpoints,
  ...progressEndpoints,
  ...profileEndpoints,
  ...pictureEndpoints,
  ...shareEndpoints,
  ...tileEndpoints,
];

type WithoutEndpoint = { [Name in Exclude<CallName, (typeof offered)[number]['name']>]: true };

/** The rest of the app's calls. The answer tells the app that this player does not have the feature. */
const notOffered: WithoutEndpoint = {
  'GET /v1/layers/:unitId/samples': true,
  'GET /v1/me/invite': true,
  'POST /v1/me/invite/seen': true,
  'POST /v1/me/invite/redeem': true,
  'POST /v1/me/invite/gifts/:giftId/shown': true,
  'GET /v1/me/gifts': true,
  'POST /v1/me/gifts': true,
  'GET /v1/me/gifts/stacks/:cardId': true,
  'POST /v1/me/gifts/opened/seen': true,
  'GET /v1/me/gifts/in/:giftId': true,
  'POST /v1/me/gifts/in/:giftId/open': true,
  'POST /v1/me/gifts/:giftId/revoke': true,
  'GET /v1/gifts/:code': true,
  'POST /v1/gifts/:code/open': true,
  'POST /v1/gifts/:code/claim': true,
  'GET /v1/me/friends': true,
  'GET /v1/me/friends/:friendId': true,
  'POST /v1/me/friends/:friendId/remove': true,
  'GET /v1/me/trades': true,
  'POST /v1/me/trades': true,
  'GET /v1/me/trades/incoming': true,
  'GET /v1/me/trades/stacks/:cardId': true,
  'POST /v1/me/trades/:tradeId/seen': true,
  'GET /v1/me/trades/shelf': true,
  'POST /v1/me/trades/shelf': true,
  'POST /v1/me/trades/shelf/:sampleId/take': true,
  'POST /v1/me/trades/shelf/take-all': true,
};

const refuse = () => {
  throw featureOff();
};

export const allEndpoints: Endpoint[] = [
  ...offered,
  ...(Object.keys(notOffered) as (keyof typeof notOffered)[]).map((name) => endpoint(name, refuse)),
];
