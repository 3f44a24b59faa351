import { documentFile } from '@/platform/files/files';
import { createJsonFileStore } from './jsonFileStore';
import { COACH_STATE_KEY } from './storageKeys';

let mockNoRoom = false;

/** Files in memory. With `mockNoRoom` a write is cut short and throws, as on a full phone. */
jest.mock('@/platform/files/files', () => {
  const files = jest.requireActual('@/platform/files/files.web');
  const documentFile = (name: string) => {
    const file = files.documentFile(name);
    const writeText = (text: string) => {
      file.writeText(mockNoRoom ? text.slice(0, 2) : text);
      if (mockNoRoom) throw new Error('no room');
    };
    return { ...file, writeText };
  };
  return { documentFile };
});

const store = createJsonFileStore(COACH_STATE_KEY);
const main = documentFile(`${COACH_STATE_KEY}.json`);
const fresh = documentFile(`${COACH_STATE_KEY}.json.tmp`);

/** Creates the files that an interrupted write leaves behind. */
function leave(mainText: string | null, freshText: string | null) {
  for (const [file, text] of [
    [main, mainText],
    [fresh, freshText],
  ] as const) {
    file.delete();
    if (text !== null) file.writeText(text);
  }
}

test.each([
  ['nothing', null, null, null],
  ['a value', '{"a":1}', null, { a: 1 }],
  ['false', 'false', null, false],
  ['an empty file', '', null, null],
  ['a newer value', '"old"', '"new"', 'new'],
  ['a newer value as the only copy', null, '"new"', 'new'],
  ['the old value if the newer one is incomplete', '"old"', '"ne', 'old'],
])('reads %s', (_, mainText, freshText, expected) => {
  leave(mainText, freshText);
  expect(store.read()).toEqual(expected);
  store.write('next');
  expect([store.read(), fresh.exists()]).toEqual(['next', false]);
});

test('keeps the only copy of the previous value when a write fails', () => {
  leave(null, '"only"');
  mockNoRoom = true;
  expect(() => store.write('next')).toThrow('no room');
  mockNoRoom = false;
  expect(store.read()).toBe('only');
});

test('changes no file when the value cannot be written as JSON', () => {
  leave('"old"', null);
  expect(() => store.write(undefined)).toThrow(TypeError);
  expect(store.read()).toBe('old');
});
