import { Tabs } from 'expo-router/js-tabs';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { ModeTabBar } from './ModeTabBar';

const Empty = () => null;

test('a tab keeps the focus when it opens for the first time', async () => {
  await renderRouter({
    _layout: () => (
      <Tabs tabBar={(props) => <ModeTabBar {...props} />}>
        <Tabs.Screen name="index" />
        <Tabs.Screen name="collection" />
      </Tabs>
    ),
    index: Empty,
    collection: Empty,
  });
  const tab = screen.getByRole('tab', { name: 'collection' });
  await act(async () => tab.props.onClick({}));
  expect(screen).toHavePathname('/collection');
  expect(screen.getByRole('tab', { name: 'collection' }) === tab).toBe(true);
});
