import { waitFor } from '@testing-library/react-native';
import { router, Stack } from 'expo-router';
import { act, renderRouter, screen } from 'expo-router/testing-library';
import { AccessibilityInfo } from 'react-native';
import { i18n } from '@/i18n/i18n';
import { Press } from './Press';
import { Screen } from './Screen';

test('the focus moves to the title of a new screen, and after a double tap on its back button to the button that opened it', async () => {
  const focus = jest.spyOn(AccessibilityInfo, 'sendAccessibilityEvent').mockReturnValue();
  const click = { nativeEvent: {} };
  const expectFocusOn = (label: string) =>
    waitFor(() => {
      const { props } = Object(focus.mock.lastCall?.[0]);
      expect(props?.['aria-label'] ?? props?.accessibilityLabel).toBe(label);
    });
  await renderRouter({
    _layout: () => <Stack screenOptions={{ headerShown: false }} />,
    index: () => null,
    pouch: () => (
      <Screen title="Pouch">
        <Press label="Samples" onPress={() => router.navigate('/study')} />
      </Screen>
    ),
    study: () => <Screen title="Study">{null}</Screen>,
  });
  await act(async () => router.navigate('/pouch'));
  await act(async () => screen.getByLabelText('Samples').props.onClick(click));
  await expectFocusOn('Study');
  const { onClick } = screen.getByLabelText(i18n.t('common.back')).props;
  await act(async () => {
    onClick(click);
    onClick(click);
  });
  expect(screen).toHavePathname('/pouch');
  await expectFocusOn('Samples');
});
