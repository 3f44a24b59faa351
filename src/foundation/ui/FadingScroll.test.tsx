import { render, screen } from '@testing-library/react-native';
import { FlatList } from 'react-native';
import { renderFadingScroll, renderScroll } from './FadingScroll';

jest.unmock('react-native/Libraries/Components/ScrollView/ScrollView');

test.each([renderScroll, renderFadingScroll])(
  'rows take presses after the back gesture has caught a moving list',
  async (draw) => {
    await render(<FlatList data={['row']} renderItem={() => null} renderScrollComponent={draw} />);
    const list = screen.container.queryAll(({ type }) => type === 'RCTScrollView')[0]?.props;
    // Android then never reports the end.
    if (list?.sendMomentumEvents) list.onMomentumScrollBegin({});
    expect(list?.onStartShouldSetResponderCapture({ target: {} })).toBe(false);
  },
);
