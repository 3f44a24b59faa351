import { render, screen } from '@testing-library/react-native';
import { useLayoutEffect } from 'react';
import { Text } from 'react-native';
import { ErrorBoundary } from './ErrorBoundary';

/** Fails in a layout effect, where texts are fitted to their place. */
function Broken() {
  useLayoutEffect(() => {
    throw new Error('broken');
  }, []);
  return <Text>broken</Text>;
}

test('a fallback that fails as well disappears, and the rest stays', async () => {
  jest.spyOn(console, 'error').mockReturnValue();
  await render(
    <>
      <Text>rest</Text>
      <ErrorBoundary fallback={() => <Broken />}>
        <Broken />
      </ErrorBoundary>
    </>,
  );
  expect(screen.getByText('rest')).toBeOnTheScreen();
  expect(screen.queryByText('broken')).toBeNull();
});
