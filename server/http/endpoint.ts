import { z } from 'zod';
import type { CallName, ParamsOf } from '../../src/contract/calls.ts';
import type { AppLang } from '../../src/contract/languages.ts';
import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';
import type { Known, ParsedRequest, Replies, SchemasOf } from './contractTypes.ts';

export type Lang = AppLang;
type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** The request data that all handlers receive. */
type Asked = {
  game: Game;
  headers: Record<string, string | undefined>;
  lang: Lang;
  /** True if the request comes from this machine, and not from a page of another site. */
  isLocal: boolean;
};
export type PlayerCall = Asked & { player: Player };

export type Endpoint<Name extends string = string> = {
  name: Name;
  method: Method;
  /** For example "/v1/cards/:cardId". */
  path: string;
  anonymous: boolean;
  maxBodyBytes: number;
  query: z.ZodType | null;
  body: z.ZodType | null;
  handle: (call: never) => unknown;
};

const defaultMaxBodyBytes = 64 * 1024;

function schemaOf(fields: object | undefined): z.ZodType | null {
  if (!fields) return null;
  return fields instanceof z.ZodType ? fields : z.strictObject(fields as z.ZodRawShape);
}

function build<Name extends string>(
  name: Name,
  anonymous: boolean,
  handle: Endpoint['handle'],
  reads: { query?: object; body?: object; maxBodyBytes?: number } = {},
): Endpoint<Name> {
  const [method, path] = name.split(' ') as [Method, string];
  return {
    name,
    method,
    path,
    anonymous,
    maxBodyBytes: reads.maxBodyBytes ?? defaultMaxBodyBytes,
    query: schemaOf(reads.query),
    body: schemaOf(reads.body),
    handle,
  };
}

/** An endpoint for signed-in players, including guests. */
export const endpoint = <Name extends CallName, Result extends Replies<Name>>(
  name: Name,
  handle: (call: PlayerCall & ParsedRequest<Name>) => Known<Result, Name>,
  ...[reads]: SchemasOf<Name>
) => build(name, false, handle, reads);

/** An endpoint that needs no token. */
export const anonymousEndpoint = <Name extends CallName, Result extends Replies<Name>>(
  name: Name,
  handle: (call: Asked & ParsedRequest<Name>) => Known<Result, Name>,
  ...[reads]: SchemasOf<Name>
) => build(name, true, handle, reads);

/** An endpoint outside the app's API contract, such as map tiles. */
export const fileEndpoint = <Path extends string>(
  path: Path,
  handle: (request: Asked & { params: ParamsOf<Path>; query: Record<string, string> }) => unknown,
) => build(`GET ${path}`, true, handle);
