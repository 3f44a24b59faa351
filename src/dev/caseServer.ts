import { ApiError } from '@/api/apiErrors';
import type { AnswerOf, BodyOf, CallName } from '@/contract/calls';
import type { Sparse } from '@/contract/complete';
import { networkFailure } from './cases/answers';

type Answer<Name extends CallName> = Sparse<AnswerOf<Name>>;

/**
 * The responses of a case, which may leave out fields that have a default. Any other request fails
 * as if offline.
 */
export type CaseAnswers = {
  [Name in CallName]?:
    | Answer<Name>
    | ((body: BodyOf<Name>) => Answer<Name> | Promise<Answer<Name>>);
};

/** Responses of the open case. Without a case there are none: no request leaves the showcase. */
let open: CaseAnswers = {};

/** Answers the app's requests with these responses from now on. */
export const answerFrom = (answers: CaseAnswers): void => {
  open = answers;
};

const patternOf = (call: string) => new RegExp(`^${call.replace(/:\w+/g, '[^/]+')}$`);

function answerTo(call: string, answers: CaseAnswers): unknown {
  // Prefer an exact path to one with an id in it.
  const names = Object.keys(answers).sort(
    (one, other) => one.split(':').length - other.split(':').length,
  );
  const name = names.find((each) => patternOf(each).test(call)) as CallName | undefined;
  return name && answers[name];
}

const json = { 'content-type': 'application/json' };

async function respond(call: string, body: string, answers: CaseAnswers): Promise<Response> {
  const answer = answerTo(call, answers);
  if (answer === undefined) return networkFailure();
  try {
    const value = typeof answer === 'function' ? await answer(JSON.parse(body)) : answer;
    return new Response(JSON.stringify(value ?? {}), { headers: json });
  } catch (error) {
    if (!(error instanceof ApiError)) throw error;
    const { status, code, message } = error;
    return new Response(JSON.stringify({ error: code, message, ...error.body }), {
      status,
      headers: json,
    });
  }
}

const fetchFromNetwork = globalThis.fetch;
globalThis.fetch = (address, request) => {
  const url = address instanceof Request ? address.url : String(address);
  const path = /\/v1\/[^?]*/.exec(url)?.[0];
  if (!path) return fetchFromNetwork(address, request);
  const { method = 'GET', body } = request ?? {};
  return respond(`${method} ${decodeURIComponent(path)}`, String(body ?? null), open);
};
