import { openPlayerEntry } from '@/foundation/playerStorage';
import { ACTIVITY_LOG_KEY } from '@/foundation/storageKeys';
import { useToastStore } from '@/foundation/toastStore';
import { i18n } from '@/i18n/i18n';
import type { Translate } from '@/i18n/translate';
import { useSession } from '@/session/sessionStore';
import { logActivity, toastActivity } from './activityLogActions';
import { logEntryText, readEntries } from './activityLogEntry';
import { flushActivityLog } from './activityLogFile';
import { hydrateActivityLog, useActivityLogStore } from './activityLogStore';

jest.mock('@/platform/secureStore/secureStore');
jest.mock('@/platform/files/files');

const file = openPlayerEntry(ACTIVITY_LOG_KEY, () => {});
const entries = () => useActivityLogStore.getState().entries;
const texts = () => entries().map((entry) => entry.text);
const lookup: Translate = i18n.t;
const now = Date.now();
const stored = (id: string, age: number, rest = {}) => ({ id, at: now - age, text: id, ...rest });

beforeEach(async () => {
  await i18n.changeLanguage('en');
  useActivityLogStore.setState({ entries: [], hydrated: false });
});

test('merges entries from before the stored journal was read, and stores all of them', () => {
  file.write([stored('b', 2000), stored('a', 1000), stored('b', 500)]);
  logActivity('activityLog.scanCardNamed', { name: 'Ammonite' });
  hydrateActivityLog();
  expect(texts()).toEqual(['Card assembled: Ammonite.', 'a', 'b']);
  flushActivityLog();
  expect(file.read()).toEqual(entries());
});

test('keeps the newest 200 entries', () => {
  for (let i = 0; i < 201; i += 1) useActivityLogStore.getState().addRaw(`line ${i}`);
  expect(entries()).toHaveLength(200);
  expect(texts().at(-1)).toBe('line 1');
});

test('translates an entry and its parameters into the current language', async () => {
  logActivity('activityLog.badgeUp', {
    name: { key: 'no.such.badge', fallback: 'WALKER' },
    grade: 'II',
  });
  logActivity('activityLog.scanCardNamed', { name: { en: 'Ammonite', ru: 'Аммонит' } });
  logActivity('activityLog.welcome');
  expect(texts()).toEqual([
    'Instrument ready. Entries are kept here.',
    'Card assembled: Ammonite.',
    'Badge “WALKER” — grade II.',
  ]);
  flushActivityLog();
  await i18n.changeLanguage('ru');
  const [welcome, found] = readEntries(file.read(), Date.now());
  expect(found && logEntryText(lookup, found)).toContain('Аммонит');
  expect(welcome && logEntryText(lookup, welcome)).toBe(i18n.t('activityLog.welcome'));
  expect(logEntryText(lookup, { ...stored('gone', 0), key: 'no.such.key' })).toBe('gone');
});

test('reads the valid entries of a damaged file', () => {
  const edge = { id: 'edge', at: Date.UTC(2020, 0, 1), text: 'edge' };
  const file = [
    stored('plain', 0, { key: 'activityLog.welcome', params: { sure: true } }),
    stored('tomorrow', -23 * 3_600_000),
    edge,
    { ...edge, at: edge.at - 1000 },
    stored('later', -49 * 3_600_000),
    stored('blank', 0, { text: ' ' }),
    'nonsense',
  ];
  expect(readEntries(file, now)).toEqual([
    stored('plain', 0),
    stored('tomorrow', -23 * 3_600_000),
    edge,
  ]);
  expect(readEntries({ no: 'list' }, now)).toEqual([]);
});

test('logs a toast, and removes both for the next player', () => {
  useSession.getState().setSession('token', 'account');
  toastActivity('activityLog.terrainNoSignals', undefined, 'fault');
  expect(useToastStore.getState()).toMatchObject({ message: texts()[0], tone: 'fault' });

  useSession.getState().setAccessToken(null);
  expect(useToastStore.getState().message).toBeNull();
  useSession.getState().setSession('token of another', 'account');
  expect(entries()).toEqual([]);
  flushActivityLog();
  expect(file.read()).toBeNull();
});
