import { act, fireEvent, render, screen } from '@testing-library/react-native';
import type { ReactElement } from 'react';
import { AccessibilityInfo } from 'react-native';
import { announce, useSpeech } from '@/foundation/announce';
import { useScreenReader } from '@/foundation/screenReader';
import { FocusScope, ScreenTitle } from './FocusScope';
import { Heading } from './Heading';
import { Press } from './Press';

const Game = ({ open }: { open: string }) => (
  <>
    <Press label="map" />
    {[...open].map((name) => (
      <FocusScope key={name}>
        <Heading fit={{}}>{name}</Heading>
        <Press label={`in ${name}`} />
      </FocusScope>
    ))}
  </>
);

it('moves the focus to the topmost overlay, and back to the first opener that still exists', async () => {
  jest.useFakeTimers();
  const focus = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockReturnValue();
  await render(<Game open="" />);
  const focusAfter = async (open: string, pressed?: string) => {
    if (pressed) await fireEvent.press(screen.getByLabelText(pressed));
    await screen.rerender(<Game open={open} />);
    await act(() => jest.advanceTimersByTimeAsync(1000));
    const { props } = Object(focus.mock.lastCall?.[0]);
    return props['aria-label'] ?? props.accessibilityLabel;
  };
  expect(await focusAfter('a', 'map')).toBe('a');
  expect(await focusAfter('ab', 'in a')).toBe('b');
  expect(await focusAfter('abc', 'in b')).toBe('c');
  expect(await focusAfter('bc')).toBe('c');
  // The player may have moved on inside the topmost overlay.
  expect(focus).toHaveBeenCalledTimes(3);
  expect(await focusAfter('d', 'in c')).toBe('d');
  expect(await focusAfter('')).toBe('map');
});

it('announces everything after the focus has moved, which would cut it off', async () => {
  jest.useFakeTimers();
  useScreenReader.setState(true, true);
  const heard: string[] = [];
  jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockImplementation(() => {
    heard.push('focus');
  });
  useSpeech.subscribe(({ text }) => text && heard.push(text));
  await render(<Game open="" />);
  await fireEvent.press(screen.getByLabelText('map'));
  const show = async (game: ReactElement) => {
    await screen.rerender(game);
    announce('Gift sent');
    announce('New badge');
    await act(() => jest.advanceTimersByTimeAsync(2000));
    return heard.splice(0);
  };
  const all = ['focus', 'Gift sent\nNew badge'];
  expect(await show(<Game open="a" />)).toEqual(all);
  expect(await show(<Game open="" />)).toEqual(all);
  const title = 'Friends';
  expect(
    await show(
      <ScreenTitle>
        <Heading>{title}</Heading>
      </ScreenTitle>,
    ),
  ).toEqual(all);
});
