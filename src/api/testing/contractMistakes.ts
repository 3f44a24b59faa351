import { z } from 'zod';
import { endpoint } from '../../../server/http/endpoint';
import { get, post } from '../client';

/**
 * Never executed: it lets the compiler check that app and server use the same contract. Each line
 * must be a type error; `tsc` reports those that compile.
 */
export const mistakes = () => [
  // @ts-expect-error: no such path
  get('/v1/card/:cardId', { params: { cardId: 'a' } }),
  // @ts-expect-error: another method
  get('/v1/scan'),
  // @ts-expect-error: the path needs an id
  get('/v1/cards/:cardId'),
  // @ts-expect-error: a field under another name
  post('/v1/looks/wear', { body: { look: 'a' } }),
  // @ts-expect-error: an optional field under another name
  get('/v1/collection', { query: { most: 5 } }),
  // @ts-expect-error: nothing that the answer holds
  get('/v1/badges').then(({ looks }) => looks),

  // @ts-expect-error: no such call
  endpoint('GET /v1/looks/wear', () => {}),
  // @ts-expect-error: another answer
  endpoint('GET /v1/badges', () => 42),
  // @ts-expect-error: an optional field of the answer under another name
  endpoint('GET /v1/geo/hint', () => ({ lat: 1, long: 2 })),
  // @ts-expect-error: an answer that nobody reads
  endpoint('POST /v1/badges/seen', () => 42),
  endpoint('POST /v1/me/auto-assembled/seen', () => {}, {
    // @ts-expect-error: a field of the body under another name
    body: { cards: z.array(z.string()) },
  }),
  endpoint('POST /v1/me/auto-assembled/seen', () => {}, {
    // @ts-expect-error: a field of another type
    body: { cardIds: z.array(z.number()) },
  }),
  endpoint('POST /v1/me/starter-kit/events', () => ({ starterKit: null }), {
    // @ts-expect-error: a field that the app does not send
    body: { event: z.literal('albumOpened'), at: z.string() },
  }),
  // @ts-expect-error: a body that is not checked
  endpoint('POST /v1/me/auto-assembled/seen', () => {}),
];
