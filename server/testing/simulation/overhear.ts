import { readdirSync, readFileSync } from 'node:fs';
import { join } from 'node:path';
import type { CallName } from '../../../src/contract/calls.ts';
import { seededRandom } from '../../world/chance.ts';
import type { Position } from '../../world/position.ts';
import type { TestServer } from '../testServer.ts';
import { newPerson, type Person } from './person.ts';
import type { Carrier, Letter, Reply } from './phone.ts';
import type { Clock } from './player.ts';
import { searchFor } from './search.ts';
import { meetStranger } from './stranger.ts';

/** Calls that show all players the same world around the requested position. */
const maps: readonly string[] = [
  'GET /v1/map-points',
  'POST /v1/map/terrain-scan',
  'GET /v1/where-to-look',
] satisfies CallName[];

const secretFields = ['deviceId', 'deviceSecret', 'idToken', 'token'];
/** Fraction of scans that a stranger watches. */
const watchedShare = 0.2;

/** Records the private data in a request. */
function learn(owner: Person, { address, body }: Letter): void {
  const sent: Record<string, unknown> = { ...Object.fromEntries(address.searchParams), ...body };
  if (sent.lat !== undefined) owner.wasAt({ lat: Number(sent.lat), lng: Number(sent.lng) });
  if (typeof sent.mapPointId === 'string') owner.points.add(sent.mapPointId);
  for (const field of secretFields) if (sent[field]) owner.secrets.add(String(sent[field]));
}

/** The first difference between two responses. Ignores that a point now has a first finder. */
function difference(before: string, after: string): object | null {
  const untouched = new Set<string>();
  const parsed = (text: string) =>
    JSON.stringify(
      JSON.parse(text, (_, value) => {
        if (value?.firstFinder?.state === 'none') untouched.add(value.id);
        return untouched.has(value?.id) ? { ...value, firstFinder: null, traces: null } : value;
      }),
    );
  const [one, other] = [before, after].map((text) => (text.startsWith('{') ? parsed(text) : text));
  if (one === other) return null;
  const at = [...one!].findIndex((sign, i) => other![i] !== sign);
  const around = (text = '') => text.slice(Math.max(0, at - 80), at + 80);
  return { before: around(one), after: around(other) };
}

export type PrivacyCheck = {
  /** Wraps the requests of a player's phone. */
  carrierOf(person: Person): Carrier;
  /** Searches text that did not come from a response, such as notifications. */
  read(person: Person, what: string, text: string): void;
  /** Checks that a deleted player has left no data. */
  farewell(person: Person, name: string): Promise<void>;
};

type Note = (what: string, found: object, who: string) => void;

/** Searches all responses in a simulation for private data of other players. */
export async function overhear(
  table: TestServer,
  clock: Clock,
  seed: number,
  note: Note,
): Promise<PrivacyCheck> {
  const chance = seededRandom('stranger', seed);
  const stranger = await meetStranger(table);
  const nobodyKnown = newPerson('a stranger');
  const people = new Set<Person>();

  const namesInUse = async (): Promise<string[]> =>
    (await table.call('GET', '/dev/players')).body.players.map(
      ({ name }: { name: string }) => name,
    );

  function read(reader: Person, what: string, text: string, isMap = false): void {
    const others = [...people].filter((person) => person !== reader);
    for (const { what: belongings, ...found } of searchFor(others, { text, isMap }, reader)) {
      note(`${what} reveals ${belongings}`, found, reader.realName);
    }
  }

  async function hear(reader: Person, name: string, { headers, text }: Reply): Promise<void> {
    read(reader, name, text, maps.includes(name));
    read(reader, `the headers of ${name}`, JSON.stringify([...headers]));
    const gone = [...people].flatMap(({ formerName }) => formerName ?? []);
    const told = gone.filter((former) => text.includes(former));
    if (told.length === 0) return;
    const inUse = await namesInUse();
    for (const former of told.filter((one) => !inUse.includes(one))) {
      note(`${name} contains the name of a deleted player`, { former }, reader.realName);
    }
  }

  async function askStranger(place: Position): Promise<Map<string, Reply>> {
    nobodyKnown.didSomething(clock.now());
    const replies = await stranger.askAround(place);
    for (const [name, reply] of replies) await hear(nobodyKnown, name, reply);
    return replies;
  }

  /** Checks that a stranger's responses are the same before and after a scan. */
  async function beforeStranger(place: Position, scan: () => Promise<Reply>): Promise<Reply> {
    // The first request may create data for the stranger, so compare from the second one on.
    await askStranger(place);
    const before = await askStranger(place);
    const reply = await scan();
    for (const [name, { text }] of await askStranger(place)) {
      const changed = difference(before.get(name)?.text ?? text, text);
      if (changed) note(`${name} reveals a scan to a stranger`, changed, nobodyKnown.realName);
    }
    return reply;
  }

  return {
    carrierOf: (person) => async (letter, send) => {
      people.add(person);
      learn(person, letter);
      person.didSomething(clock.now());
      const isWatched = letter.name === 'POST /v1/scan' && chance() < watchedShare;
      const place = letter.body as Position;
      const reply = await (isWatched ? beforeStranger(place, send) : send());
      stranger.notice(letter, reply);
      await hear(person, letter.name, reply);
      return reply;
    },
    read,
    farewell: async (person, name) => {
      person.formerName = name;
      const inUse = await namesInUse();
      const traces = [...person.secrets, ...(inUse.includes(name) ? [] : [name])];
      let left = traces;
      // Deleted data is overwritten with a short delay.
      for (let looks = 0; left.length > 0 && looks < 50; looks += 1) {
        await new Promise((resolve) => setTimeout(resolve, 20));
        const files = readdirSync(table.dataDir).map((file) =>
          readFileSync(join(table.dataDir, file), 'utf8'),
        );
        left = traces.filter((trace) => files.some((text) => text.includes(trace)));
      }
      if (left.length > 0) note('data of a deleted player remains', { left }, person.realName);
    },
  };
}
