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
import { socialEndpoints } from './social.ts';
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
  ...socialEndpoints,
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
};

const refuse = () => {
  throw featureOff();
};

export const allEndpoints: Endpoint[] = [
  ...offered,
  ...(Object.keys(notOffered) as (keyof typeof notOffered)[]).map((name) => endpoint(name, refuse)),
];
