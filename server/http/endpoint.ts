import { z } from 'zod';
import type { CallName, ParamsOf } from '../../src/contract/calls.ts';
import type { AppLang } from '../../src/contract/languages.ts';
import type { Game } from '../game.ts';
import type { Player } from '../store/players.ts';
import type { Brought, Known, Replies, SchemasOf } from './heldToContract.ts';

export type Lang = AppLang;
export type Method = 'GET' | 'POST' | 'PUT' | 'DELETE';

/** What every handler knows about the request that it answers. */
type Asked = {
  game: Game;
  headers: Record<string, string | undefined>;
  lang: Lang;
  /** From this machine, and from no foreign page. */
  isLocal: boolean;
};
export type AskedByPlayer = Asked & { player: Player };

export type Endpoint<Name extends string = string> = {
  name: Name;
  method: Method;
  /** Such as "/v1/cards/:cardId". */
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

/** Answers a call of signed-in players, guests included. */
export const endpoint = <Name extends CallName, Result extends Replies<Name>>(
  name: Name,
  handle: (call: AskedByPlayer & Brought<Name>) => Known<Result, Name>,
  ...[reads]: SchemasOf<Name>
) => build(name, false, handle, reads);

/** Answers a call that anyone may make. */
export const openEndpoint = <Name extends CallName, Result extends Replies<Name>>(
  name: Name,
  handle: (call: Asked & Brought<Name>) => Known<Result, Name>,
  ...[reads]: SchemasOf<Name>
) => build(name, true, handle, reads);

/** Serves what others than the app's calls read, such as the map's tiles. */
export const publicPage = <Path extends string>(
  path: Path,
  handle: (request: Asked & { params: ParamsOf<Path>; query: Record<string, string> }) => unknown,
) => build(`GET ${path}`, true, handle);
