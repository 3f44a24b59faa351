import { act, render, screen, waitFor } from '@testing-library/react-native';
import { createRef } from 'react';
import { StyleSheet, Text } from 'react-native';
import { MovedView } from './MovedView';
import type { MovedViewHandle } from './mapTypes';

test('is rendered where it was moved to', async () => {
  const view = createRef<MovedViewHandle>();
  await render(
    <MovedView ref={view} from={{ x: 0, y: 0 }} visible fadeMs={0}>
      <Text>signal</Text>
    </MovedView>,
  );
  await act(() => view.current?.moveTo({ x: 200, y: 50 }));
  const look = () => StyleSheet.flatten(screen.getByText('signal').parent?.props.style);
  await waitFor(() => expect(look().transform).toEqual([{ translateX: 200 }, { translateY: 50 }]));
});
