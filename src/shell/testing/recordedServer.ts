import { runInThisContext } from 'node:vm';
import type { CallName } from '@/contract/calls';
import { callNamed } from '../../../server/testing/assertAppCanRead';
import type { NumberedIds } from './numberedIds';

type Taken = { call: string; name: CallName | undefined; status: number; text: string };
/** How responses to a call are changed. */
export type Change = { name: CallName; make: (answer: unknown) => unknown };

const json = { 'content-type': 'application/json' };
const pause = (ms: number) => new Promise((resume) => setTimeout(resume, ms));

/** Hundreds of points would slow down each scene, and test no more than the nearest ones. */
const longest = 40;
const shortened = (text: string): string =>
  text.startsWith('{')
    ? JSON.stringify(
        JSON.parse(text, (_, value) => (Array.isArray(value) ? value.slice(0, longest) : value)),
      )
    : text;

/**
 * Sits between the app and its server. Records the responses of each scene, and replays them with
 * changes.
 */
export function recordServer() {
  const network: typeof fetch = runInThisContext('fetch');
  const scenes = new Map<string, Taken[]>();
  let scene: Taken[] = [];
  let isReplaying = false;
  let change: Change | null = null;
  /** Responses of a scene that replace those of the local server. */
  let instead: Partial<Record<CallName, unknown>> = {};
  let ids: NumberedIds | null = null;
  let textsSent: string[] = [];
  let open = 0;
  let asked = new Set<CallName | undefined>();
  const given = new Map<string, number>();

  async function ask(call: string, address: string, request: RequestInit): Promise<Taken> {
    // Send the requested push notification at once: the delay is only for putting the phone away.
    const body = request.body && String(request.body).replace(/"delaySec":\d+/, '"delaySec":0');
    const answer = await network(address, { ...request, body });
    const name = callNamed(call);
    const text = await answer.text();
    const given = name && instead[name];
    const taken = {
      call,
      name,
      status: answer.status,
      text: given ? JSON.stringify(given) : shortened(text),
    };
    scene.push(taken);
    return taken;
  }

  /** The recorded responses of this scene, one after another, or else one of any other scene. */
  function known(call: string): Taken {
    const isMeant = (taken: Taken) => taken.call === call;
    const answers = scene.filter(isMeant);
    const times = given.get(call) ?? 0;
    given.set(call, times + 1);
    const taken =
      answers[Math.min(times, answers.length - 1)] ?? [...scenes.values()].flat().find(isMeant);
    if (!taken) throw new TypeError(`No scene has requested ${call}`);
    return taken;
  }

  async function answer(address: string, request: RequestInit): Promise<Response> {
    const { pathname, search } = new URL(address);
    const body = request.body ? JSON.parse(String(request.body)) : null;
    const texts = ids?.textsSent(pathname + search, body) ?? [];
    const call = `${request.method ?? 'GET'} ${ids?.inPath(pathname) ?? pathname}`;
    textsSent.push(...texts.map((text) => `${call}: ${text}`));
    asked.add(callNamed(call));
    const { name, status, text } = isReplaying ? known(call) : await ask(call, address, request);
    const isChanged = change !== null && change.name === name && status === 200;
    const given = isChanged ? (JSON.stringify(change?.make(JSON.parse(text))) ?? '') : text;
    const told = ids && given ? JSON.stringify(ids.inAnswer(JSON.parse(given))) : given;
    return new Response(status === 204 ? null : told, { status, headers: json });
  }

  globalThis.fetch = (async (address: string, request: RequestInit = {}) => {
    open += 1;
    return answer(address, request).finally(() => {
      open -= 1;
    });
  }) as typeof fetch;

  return {
    begin: (
      name: string,
      changing: Change | null = null,
      told: Partial<Record<CallName, unknown>> = {},
    ) => {
      scene = scenes.get(name) ?? [];
      scenes.set(name, scene);
      change = changing;
      instead = told;
      textsSent = [];
      asked = new Set();
      given.clear();
    },
    replay: () => {
      isReplaying = true;
    },
    number: (numbered: NumberedIds | null) => {
      ids = numbered;
    },
    textsSent: () => textsSent,
    wasAsked: (name: CallName) => asked.has(name),
    /**
     * Waits until no request is pending, and none follows. On a busy machine one long pause can end
     * before the app has rendered a response, so this waits for several short ones.
     */
    rest: async (ms: number) => {
      for (let quiet = 0; quiet < 3; quiet = open > 0 ? 0 : quiet + 1) await pause(ms / 3);
    },
    answersOf: (name: string) => {
      const whole = (scenes.get(name) ?? []).filter(({ status, text }) => status === 200 && text);
      return whole.flatMap(({ name: called, text }) =>
        called ? [{ name: called, answer: JSON.parse(text) as unknown }] : [],
      );
    },
  };
}
