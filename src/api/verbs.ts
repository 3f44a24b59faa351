import type { AnswerOf, CallName, Calls, ParamsOf } from '@/contract/calls';
import { apiPath, apiQuery } from './apiPath';
import { type ApiRequestOptions, apiRequest } from './apiRequest';

type PathOf<Method extends string, Name = CallName> = Name extends `${Method} ${infer Path}`
  ? Path
  : never;

/** What the contract asks of a call, and how it is sent. */
type Sent<Name extends CallName> = Omit<Calls[Name], 'answer'> &
  (keyof ParamsOf<Name> extends never ? unknown : { params: ParamsOf<Name> }) &
  Pick<ApiRequestOptions, 'signal' | 'anonymous' | 'playerToken' | 'noContent'>;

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

/** get('/v1/cards/:cardId', { params: { cardId } }): what goes in and what comes back stand in the contract. */
const verb =
  <Method extends string>(method: Method) =>
  async <Path extends PathOf<Method>>(
    path: Path,
    ...rest: Rest<`${Method} ${Path}`>
  ): Promise<AnswerOf<`${Method} ${Path}` & CallName>> => {
    const { params, query, body, ...options }: AnySent = rest[0] ?? {};
    const json = body ?? (method === 'POST' ? {} : undefined);
    return apiRequest(apiPath(path, params) + apiQuery(query), { ...options, method, json });
  };

export const get = verb('GET');
export const post = verb('POST');
export const put = verb('PUT');
export const remove = verb('DELETE');
