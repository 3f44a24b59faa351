import type { z } from 'zod';
import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';

export type Lang = 'en' | 'ru';
export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** What every handler knows about the request that it answers. */
export type Call<Body = unknown> = {
  game: Game;
  /** Decoded path parameters, by the names in the pattern. */
  params: Record<string, string>;
  query: URLSearchParams;
  body: Body;
  headers: Record<string, string | undefined>;
  lang: Lang;
};

export type PlayerCall<Body = unknown> = Call<Body> & { player: Player };

export type Endpoint = {
  method: Method;
  /** Such as "/v1/cards/:cardId". */
  path: string;
  anonymous: boolean;
  maxBodyBytes: number;
  schema: z.ZodType | null;
  handle: (call: PlayerCall<never>) => unknown;
};

type Options<Schema extends z.ZodType> = { body?: Schema; maxBodyBytes?: number };

const defaultMaxBodyBytes = 64 * 1024;

function build<Schema extends z.ZodType>(
  signature: string,
  anonymous: boolean,
  options: Options<Schema>,
  handle: (call: PlayerCall<never>) => unknown,
): Endpoint {
  const [method, path] = signature.split(' ') as [Method, string];
  return {
    method,
    path,
    anonymous,
    maxBodyBytes: options.maxBodyBytes ?? defaultMaxBodyBytes,
    schema: options.body ?? null,
    handle,
  };
}

/** An endpoint for signed-in players, guests included. The answer is sent as JSON. */
export function endpoint<Schema extends z.ZodType = z.ZodUnknown>(
  signature: string,
  handle: (call: PlayerCall<z.output<Schema>>) => unknown,
  options: Options<Schema> = {},
): Endpoint {
  return build(signature, false, options, handle as Endpoint['handle']);
}

/** An endpoint that anyone may call. */
export function openEndpoint<Schema extends z.ZodType = z.ZodUnknown>(
  signature: string,
  handle: (call: Call<z.output<Schema>>) => unknown,
  options: Options<Schema> = {},
): Endpoint {
  return build(signature, true, options, handle as Endpoint['handle']);
}
