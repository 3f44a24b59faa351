import { waitFor } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { AccessibilityInfo } from 'react-native';
import { i18n } from '@/i18n/i18n';
import { Screen } from './Screen';

test('a new screen starts at its title, and a double tap on its back button closes only one', async () => {
  const focus = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockReturnValue();
  await renderRouter({
    _layout: () => <Stack screenOptions={{ headerShown: false }} />,
    index: () => null,
    pouch: () => <Screen title="Pouch">{null}</Screen>,
    study: () => <Screen title="Study">{null}</Screen>,
  });
  await act(async () => router.navigate('/pouch'));
  await act(async () => router.navigate('/study'));
  const title = { props: expect.objectContaining({ 'aria-label': 'Study' }) };
  await waitFor(() =>
    expect(focus).toHaveBeenLastCalledWith(expect.objectContaining(title), 'focus'),
  );
  const { onClick } = screen.getByLabelText(i18n.t('common.back')).props;
  await act(async () => {
    onClick({});
    onClick({});
  });
  expect(screen).toHavePathname('/pouch');
});
