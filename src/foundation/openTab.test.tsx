import { router, Stack } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { Text } from 'react-native';
import { openTab } from './openTab';

const Empty = () => null;

test('a press while a screen is opening mounts no second tabs', async () => {
  await renderRouter({
    _layout: () => <Stack />,
    '(tabs)/_layout': () => (
      <>
        <Text>tabs</Text>
        <Tabs>
          <Tabs.Screen name="index" />
          <Tabs.Screen name="collection" />
        </Tabs>
      </>
    ),
    '(tabs)/index': Empty,
    '(tabs)/collection': Empty,
    'walk-summary': Empty,
  });
  await act(async () => {
    router.navigate('/walk-summary');
    openTab('/collection');
  });
  expect(screen.getAllByText('tabs', { includeHiddenElements: true })).toHaveLength(1);
  expect(screen).toHavePathname('/collection');
});
