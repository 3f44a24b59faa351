import { featureOff } from '../http/apiFault.ts';
import { endpoint } from '../http/endpoint.ts';

const off = (signature: string) =>
  endpoint(signature, () => {
    throw featureOff();
  });

/** Asked by the app, which understands that the feature is off. */
export const notOfferedEndpoints = [
  'GET /v1/layers/:unitId/samples',
  'GET /v1/me/friends',
  'GET /v1/me/gifts',
  'GET /v1/me/invite',
  'GET /v1/me/trades',
  'GET /v1/me/trades/incoming',
  'POST /v1/me/gifts',
  'POST /v1/me/trades',
].map(off);
