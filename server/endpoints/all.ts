import { openEndpoint } from '../http/endpoint.ts';
import { authEndpoints } from './auth.ts';
import { collectionEndpoints } from './collection.ts';
import { googleEndpoints } from './google.ts';
import { mapEndpoints } from './map.ts';
import { meEndpoints } from './me.ts';
import { notOfferedEndpoints } from './notOffered.ts';
import { pictureEndpoints } from './pictures.ts';
import { pouchEndpoints } from './pouch.ts';
import { profileEndpoints } from './profile.ts';
import { progressEndpoints } from './progress.ts';
import { scanEndpoints } from './scan.ts';
import { tileEndpoints } from './tiles.ts';
import { whereToLookEndpoints } from './whereToLook.ts';

export const allEndpoints = [
  openEndpoint('GET /health', () => ({ ok: true })),
  ...authEndpoints,
  ...googleEndpoints,
  ...meEndpoints,
  ...mapEndpoints,
  ...scanEndpoints,
  ...whereToLookEndpoints,
  ...collectionEndpoints,
  ...pouchEndpoints,
  ...progressEndpoints,
  ...profileEndpoints,
  ...notOfferedEndpoints,
  ...pictureEndpoints,
  ...tileEndpoints,
];
