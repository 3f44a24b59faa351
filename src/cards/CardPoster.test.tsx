import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { waitForServer } from '@/api/serverReturn';
import { i18n } from '@/i18n/i18n';
import { network } from '@/platform/network/network';
import { useSession } from '@/session/sessionStore';
import { CardPoster, type CardPosterProps } from './CardPoster';
import { eras } from './eras';

const creature: CardPosterProps = {
  width: 290,
  track: 'SPECIES',
  kind: 'CONFIRMED',
  era: eras.JURASSIC,
  finish: 'RARE',
  seal: true,
  name: 'Ammonite',
  silhouetteUrl: 'https://pictures.example/ammonite.png',
  copies: 2,
  age: { olderMa: 157, youngerMa: 152 },
};
const subscribed = jest.spyOn(network, 'subscribe');
const HIDDEN = { includeHiddenElements: true };
const shows = (text: string) => screen.queryAllByText(text, HIDDEN).length > 0;
const pictures = () => screen.container.queryAll(({ type }) => type === 'Image');

beforeAll(() => i18n.changeLanguage('en'));

it.each<[string, Partial<CardPosterProps>, string, string[], string[]]>([
  [
    'a sealed creature',
    {},
    'Ammonite. Jurassic. Real find. Shiny. Rarely found',
    ['Jurassic', 'FIND', 'SILHOUETTE', '155 Myr', '×2'],
    ['STILL ALIVE'],
  ],
  [
    'a tile',
    { width: 160, copies: 1, extant: true },
    'Ammonite. Jurassic. Real find. Shiny. Rarely found',
    ['J', 'STILL ALIVE'],
    ['SILHOUETTE', '×1'],
  ],
  [
    'a creature with parts missing',
    { assembly: { done: 2, total: 5 } },
    'Ammonite. Jurassic. Real find',
    ['?', 'IN PROGRESS', '2 of 5 parts'],
    ['155 Myr'],
  ],
  [
    'a rock',
    { track: 'STRATUM', name: 'Chalk' },
    'Chalk. Jurassic. Rocks. Shiny',
    ['LAYER', 'ROCK'],
    ['FIND'],
  ],
  [
    'a place',
    { track: 'PLACE', kind: 'INFERRED', name: 'Quarry', placeGenera: 1 },
    'Quarry. Jurassic. Real find. Shiny',
    ['FIND', 'PLACE', '1 genus from here'],
    ['155 Myr'],
  ],
])('renders %s', async (_, props, label, texts, absent) => {
  await render(<CardPoster {...creature} {...props} />);
  expect(screen.getByLabelText(label)).toBeTruthy();
  expect(texts.filter((text) => !shows(text))).toEqual([]);
  expect(absent.filter(shows)).toEqual([]);
});

it('renders no texts without a size, which would close the app on Android', async () => {
  await render(<CardPoster {...creature} width={0} />);
  expect(screen.container.queryAll(({ type }) => type === 'Text')).toEqual([]);
});

it('shows the monogram if an image fails to load, and retries with a new URL', async () => {
  const { rerender } = await render(<CardPoster {...creature} />);
  await fireEvent(pictures()[0]!, 'error');
  expect([pictures().length, shows('NO PHOTO')]).toEqual([0, true]);
  await rerender(<CardPoster {...creature} silhouetteUrl="https://pictures.example/other.png" />);
  expect([pictures().length, shows('SILHOUETTE')]).toEqual([1, true]);
});

it.each([
  [
    'server',
    async () => {
      void waitForServer(async () => true);
      await jest.advanceTimersByTimeAsync(15_000);
    },
  ],
  ['network', async () => subscribed.mock.lastCall?.[0](true)],
])('requests a failed image again when the %s returns', async (_, comeBack) => {
  jest.useFakeTimers();
  useSession.getState().setSession('token', 'guest');
  await render(<CardPoster {...creature} />);
  await fireEvent(pictures()[0]!, 'error');
  expect(pictures()).toHaveLength(0);
  await act(comeBack);
  expect([pictures().length, shows('SILHOUETTE')]).toEqual([1, true]);
  jest.useRealTimers();
});
