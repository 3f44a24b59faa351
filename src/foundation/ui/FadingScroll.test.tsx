import { render, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { renderFadingScroll } from './FadingScroll';

jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');

test('rows take presses after the back gesture has caught a moving list', async () => {
  await render(
    <FlatList data={['row']} renderItem={() => null} renderScrollComponent={renderFadingScroll} />,
  );
  const list = screen.container.queryAll(({ type }) => type === 'RCTScrollView')[0]?.props;
  // Android then never reports the end.
  if (list?.sendMomentumEvents) list.onMomentumScrollBegin({});
  expect(list?.onStartShouldSetResponderCapture({ target: {} })).toBe(false);
});
