import { apiRequest } from './apiRequest';

export const get = <Answer>(path: string) => apiRequest<Answer>(path);
export const post = <Answer>(path: string, json: object = {}) =>
  apiRequest<Answer>(path, { method: 'POST', json });
export const put = <Answer>(path: string, json: object) =>
  apiRequest<Answer>(path, { method: 'PUT', json });
/** For endpoints that may answer with nothing. */
export const tell = (path: string, json: object, method = 'POST') =>
  apiRequest<void>(path, { method, json, noContent: true });
