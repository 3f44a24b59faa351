import { z } from 'zod';
import { endpoint } from '../../../server/http/endpoint';
import { get, post } from '../client';

/**
 * Never executed: it lets the compiler check that app and server use the same contract. Each line
 * must be a type error; `tsc` reports those that compile.
 */
export const mistakes = () => [
  // @ts-expect-error: unknown path
  get('/v1/card/:cardId', { params: { cardId: 'a' } }),
  // @ts-expect-error: wrong method
  get('/v1/scan'),
  // @ts-expect-error: missing path parameter
  get('/v1/cards/:cardId'),
  // @ts-expect-error: misspelled body field
  post('/v1/looks/wear', { body: { look: 'a' } }),
  // @ts-expect-error: misspelled optional query field
  get('/v1/collection', { query: { most: 5 } }),
  // @ts-expect-error: the response has no such field
  get('/v1/badges').then(({ looks }) => looks),

  // @ts-expect-error: unknown call
  endpoint('GET /v1/looks/wear', () => {}),
  // @ts-expect-error: wrong response type
  endpoint('GET /v1/badges', () => 42),
  // @ts-expect-error: misspelled optional response field
  endpoint('GET /v1/geo/hint', () => ({ lat: 1, long: 2 })),
  // @ts-expect-error: this call has no response
  endpoint('POST /v1/badges/seen', () => 42),
  endpoint('POST /v1/me/auto-assembled/seen', () => {}, {
    // @ts-expect-error: misspelled field in the body schema
    body: { cards: z.array(z.string()) },
  }),
  endpoint('POST /v1/me/auto-assembled/seen', () => {}, {
    // @ts-expect-error: wrong field type in the body schema
    body: { cardIds: z.array(z.number()) },
  }),
  endpoint('POST /v1/me/starter-kit/events', () => ({ starterKit: null }), {
    // @ts-expect-error: the app does not send this field
    body: { event: z.literal('albumOpened'), at: z.string() },
  }),
  // @ts-expect-error: missing body schema
  endpoint('POST /v1/me/auto-assembled/seen', () => {}),
];
