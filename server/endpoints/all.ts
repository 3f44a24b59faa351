import { openEndpoint } from '../http/endpoint.ts';
import { authEndpoints } from './auth.ts';
import { meEndpoints } from './me.ts';

export const allEndpoints = [
  openEndpoint('GET /health', () => ({ ok: true })),
  ...authEndpoints,
  ...meEndpoints,
];
