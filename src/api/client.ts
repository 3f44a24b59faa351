import { type AnswerOf, type CallName, type Calls, calls, type ParamsOf } from '@/contract/calls';
import type { Schema } from '@/contract/schema';
import { apiPath, apiQuery } from './apiPath';
import { type ApiRequestOptions, apiRequest } from './apiRequest';

type PathOf<Method extends string, Name = CallName> = Name extends `${Method} ${infer Path}`
  ? Path
  : never;

/** The arguments that the contract requires for a call, and request options. */
type Sent<Name extends CallName> = Omit<Calls[Name], 'answer'> &
  (keyof ParamsOf<Name> extends never ? unknown : { params: ParamsOf<Name> }) &
  Pick<
    ApiRequestOptions,
    'signal' | 'anonymous' | 'playerToken' | 'noContent' | 'parse' | 'repeatable' | 'isAwaited'
  >;

type Rest<Name> = Name extends CallName
  ? object extends Sent<Name>
    ? [sent?: Sent<Name>]
    : [sent: Sent<Name>]
  : never;

type AnySent = Omit<ApiRequestOptions, 'body'> & {
  params?: Record<string, string>;
  query?: Record<string, string | number | undefined>;
  body?: object;
};

/**
 * Caches `readAnswer`: a call's own `parse` may return the same object for several responses, and
 * checking a large one is slow.
 */
const answers = new WeakMap<object, unknown>();

/** Checks a response and fills in defaults. Throws if a required field is missing. */
function readAnswer<Answer>(name: CallName, given: unknown): Answer {
  const reader: Schema<unknown> | null = calls[name].answer;
  const key = Object(given);
  const answer = answers.get(key) ?? reader?.read(given);
  if (reader && answer === undefined) throw new Error(`Ответ API неполон (${name}).`);
  answers.set(key, answer);
  return answer as Answer;
}

/**
 * For example get('/v1/cards/:cardId', { params: { cardId } }). The contract defines the types of
 * arguments and response.
 */
const verb =
  <Method extends string>(method: Method) =>
  async <Path extends PathOf<Method>>(
    path: Path,
    ...rest: Rest<`${Method} ${Path}`>
  ): Promise<AnswerOf<`${Method} ${Path}` & CallName>> => {
    const { params, query, body, ...options }: AnySent = rest[0] ?? {};
    const json = body ?? (method === 'POST' ? {} : undefined);
    const address = apiPath(path, params) + apiQuery(query);
    const given = await apiRequest(address, { ...options, method, json });
    return readAnswer(`${method} ${path}` as CallName, given);
  };

export const get = verb('GET');
export const post = verb('POST');
export const put = verb('PUT');
export const remove = verb('DELETE');
