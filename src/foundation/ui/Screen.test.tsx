import { router, Stack } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { i18n } from '@/i18n/i18n';
import { Screen } from './Screen';

test('a double tap on the back button closes only one screen', async () => {
  await renderRouter({
    _layout: () => <Stack screenOptions={{ headerShown: false }} />,
    index: () => null,
    pouch: () => <Screen title="Pouch">{null}</Screen>,
    study: () => <Screen title="Study">{null}</Screen>,
  });
  await act(async () => router.navigate('/pouch'));
  await act(async () => router.navigate('/study'));
  const { onClick } = screen.getByLabelText(i18n.t('common.back')).props;
  await act(async () => {
    onClick({});
    onClick({});
  });
  expect(screen).toHavePathname('/pouch');
});
