import '@/platform/testing/androidPhone';

import { act, render } from '@testing-library/react-native';
import { Phone } from '@/api/testing/Phone';
import { useSpeech } from '@/foundation/announce';
import { useScreenReader } from '@/foundation/screenReader';
import { BadgeUpHost } from './BadgeUpHost';
import { enqueueBadgeUps } from './badgeUpStore';

jest.mock('expo-router', () => ({ useRouter: () => ({}) }));

it('announces a new grade once, although the map and the report over it both show it', async () => {
  jest.useFakeTimers();
  useScreenReader.setState(true, true);
  const heard: string[] = [];
  useSpeech.subscribe(({ text }) => void (text && heard.push(text)));
  const hosts = (
    <>
      <BadgeUpHost />
      <BadgeUpHost />
    </>
  );
  await render(hosts, { wrapper: Phone });
  await act(async () => enqueueBadgeUps([{ key: 'firstCard', grade: 1, quiet: false }]));
  await act(() => jest.advanceTimersByTimeAsync(2000));
  expect(heard).toEqual(['New grade: First Card, Grade I']);
});
