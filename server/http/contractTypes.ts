import type { z } from 'zod';
import type {
  AnswerOf,
  BodyOf,
  CallName,
  Calls,
  ParamsOf,
  QueryOf,
} from '../../src/contract/calls.ts';

/** The parsed request, as the handler receives it. */
export type ParsedRequest<Name extends CallName> = {
  params: ParamsOf<Name>;
  query: QueryOf<Name>;
  body: BodyOf<Name>;
};

type IsUnion<Value, Whole = Value> = Value extends unknown
  ? [Whole] extends [Value]
    ? false
    : true
  : never;

/** A union of strings needs a `z.enum` with all of them. */
type Schema<Value> = [Value, IsUnion<Value>] extends [string, true]
  ? z.ZodEnum<{ [Word in Value & string]: Word }>
  : z.ZodType<Value>;

/** One schema per field, or a single one if the value is a union. */
type Schemas<Value> =
  true extends IsUnion<Value>
    ? z.ZodType<Value>
    : {
        [Field in keyof Value]-?: undefined extends Value[Field]
          ? z.ZodOptional<Schema<Exclude<Value[Field], undefined>>>
          : Schema<Value[Field]>;
      };

type Reads<Name extends CallName> = {
  [Part in keyof Omit<Calls[Name], 'answer'>]: Schemas<Calls[Name][Part]>;
};

/** The schemas of a call's query and body, if it has any. */
export type SchemasOf<Name extends CallName> =
  object extends Reads<Name> ? [] : [reads: Reads<Name> & { maxBodyBytes?: number }];

// biome-ignore lint/suspicious/noConfusingVoidType: a handler without a response returns nothing
type Reply<Name extends CallName> = AnswerOf<Name> extends undefined ? void : AnswerOf<Name>;
export type Replies<Name extends CallName> = Reply<Name> | Promise<Reply<Name>>;

type Unknown<Result, Name extends CallName> = Exclude<keyof Awaited<Result>, keyof Reply<Name>>;

/**
 * Rejects results with fields that the contract does not have. Without this, a misspelled optional
 * field compiles.
 */
export type Known<Result, Name extends CallName> = [Unknown<Result, Name>] extends [never]
  ? Result
  : { [Field in Unknown<Result, Name>]: 'not in the contract' };
