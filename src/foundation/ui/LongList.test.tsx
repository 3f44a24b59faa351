import { act, fireEvent, render, screen } from '@testing-library/react-native';
import { type ComponentRef, createRef } from 'react';
import { type ScrollView, Text } from 'react-native';
import { stackedRows } from '../rowWindow';
import { LongList } from './LongList';

jest.useFakeTimers();

const rows = Array.from({ length: 1000 }, (_, index) => String(index));
const places = stackedRows(rows.map(() => 100));
const drawRow = (row: string) => <Text>{row}</Text>;
const frames = async (count: number) => {
  for (let left = count; left > 0; left -= 1) await act(() => jest.advanceTimersToNextFrame());
};

test('renders rows where a quick fling will be, and those where it stops', async () => {
  await render(
    <LongList testID="list" items={rows} keyOf={(row) => row} first={5} {...{ places, drawRow }} />,
  );
  const list = screen.getByTestId('list');
  const scrollTo = (y: number) => fireEvent.scroll(list, { nativeEvent: { contentOffset: { y } } });
  await fireEvent(list, 'layout', { nativeEvent: { layout: { height: 500 } } });
  // Rows begin below a head that is higher than the list.
  const [body] = screen.container.queryAll(({ props }) => props.style?.height === 100_000);
  await act(() => body?.props.onLayout({ nativeEvent: { layout: { y: 1000 } } }));

  for (const y of [21_000, 41_000]) {
    await scrollTo(y);
    await frames(1);
  }
  expect(screen.queryByText('600')).not.toBeNull();
  await frames(10);
  expect(screen.queryByText('400')).not.toBeNull();
  await scrollTo(1200);
  await frames(10);
  expect(screen.queryByText('2')).not.toBeNull();
});

test('a list that gets shorter below another screen is not left empty', async () => {
  const ref = createRef<ComponentRef<typeof ScrollView>>();
  await render(
    <LongList {...{ ref, places, drawRow }} testID="list" items={rows} keyOf={String} first={5} />,
  );
  const list = screen.getByTestId('list');
  const scrollTo = (y: number) => fireEvent.scroll(list, { nativeEvent: { contentOffset: { y } } });
  await fireEvent(list, 'layout', { nativeEvent: { layout: { height: 800 } } });
  await fireEvent(list, 'contentSizeChange', 400, 3000);
  await scrollTo(2200);
  // A hidden tab.
  await fireEvent(list, 'contentSizeChange', 0, 0);
  await frames(2);
  // A visible list that scrolls to its top because of a filter.
  await fireEvent(list, 'contentSizeChange', 400, 1500);
  await scrollTo(0);
  await frames(2);
  expect(ref.current?.scrollTo).not.toHaveBeenCalled();
  await scrollTo(2200);
  await fireEvent(list, 'contentSizeChange', 400, 1500);
  await frames(2);
  expect(ref.current?.scrollTo).toHaveBeenCalledWith({ y: 700, animated: false });
});
