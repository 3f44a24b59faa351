import { z } from 'zod';
import type { CallName } from '../../src/contract/calls.ts';
import { type Endpoint, endpoint, fileEndpoint } from '../http/endpoint.ts';
import { featureOff } from '../http/httpError.ts';
import { authEndpoints } from './auth.ts';
import { inQuery } from './checks.ts';
import { collectionEndpoints } from './collection.ts';
import { downloadEndpoints } from './downloads.ts';
import { googleEndpoints } from './google.ts';
import { inviteEndpoints } from './invites.ts';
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
  fileEndpoint('/health', () => ({ ok: true })),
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
  ...inviteEndpoints,
  ...tileEndpoints,
  ...downloadEndpoints,
];

/**
 * Calls without data on this server. The app treats the error as "disabled for this player". Does
 * not compile while another call has no endpoint.
 */
const notOffered: Record<Exclude<CallName, (typeof offered)[number]['name']>, Endpoint> = {
  'GET /v1/layers/:unitId/samples': endpoint(
    'GET /v1/layers/:unitId/samples',
    () => {
      throw featureOff();
    },
    { query: { limit: inQuery(z.int().min(1)).optional() } },
  ),
};

export const allEndpoints: Endpoint[] = [...offered, ...Object.values(notOffered)];
