import { type AnswerOf, type CallName, type Calls, calls, type ParamsOf } from '@/contract/calls';
import type { Kind } from '@/contract/reading';
import { apiPath, apiQuery } from './apiPath';
import { type ApiRequestOptions, apiRequest } from './apiRequest';

type PathOf<Method extends string, Name = CallName> = Name extends `${Method} ${infer Path}`
  ? Path
  : never;

/** What the contract asks of a call, and how it is sent. */
type Sent<Name extends CallName> = Omit<Calls[Name], 'answer'> &
  (keyof ParamsOf<Name> extends never ? unknown : { params: ParamsOf<Name> }) &
  Pick<ApiRequestOptions, 'signal' | 'anonymous' | 'playerToken' | 'noContent' | 'repeatable'>;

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

/** Every answer is made whole here. One that lacks what the app cannot do without is none. */
function readAnswer<Answer>(name: CallName, given: unknown): Answer {
  const reader: Kind<unknown> | null = calls[name].answer;
  const answer = reader?.read(given);
  if (reader && answer === undefined) throw new Error(`Ответ API неполон (${name}).`);
  return answer as Answer;
}

/** get('/v1/cards/:cardId', { params: { cardId } }): what goes in and what comes back stand in the contract. */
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
