import { router } from 'expo-router';
import { Tabs } from 'expo-router/js-tabs';
import { act, fireEvent, renderHook, renderRouter, screen } from 'expo-router/testing-library';
import { DeviceEventEmitter, Text } from 'react-native';
import { create } from 'zustand';
import '@/i18n/i18n';
import { BottomSheetShell } from './BottomSheetShell';
import { ScreenFooter } from './ScreenFooter';
import { useToastFloorHeight } from './toastFloor';

const useSheet = create(() => ({ open: false }));
const onClose = jest.fn();

function MapTab() {
  if (!useSheet(({ open }) => open)) return null;
  return (
    <BottomSheetShell
      title="Sheet"
      ownTitle
      dismissOnTapOutside={false}
      bottomInset={0}
      onClose={onClose}
    >
      <Text>Content</Text>
    </BottomSheetShell>
  );
}

const MapWithReport = () => (
  <>
    <MapTab />
    <ScreenFooter>
      <Text>Report</Text>
    </ScreenFooter>
  </>
);

const Layout = () => (
  <Tabs>
    <Tabs.Screen name="index" />
    <Tabs.Screen name="album" />
  </Tabs>
);

const pressBack = () =>
  act(async () => {
    DeviceEventEmitter.emit('hardwareBackPress');
    await jest.advanceTimersByTimeAsync(1000);
  });

it('closes with the back button on its own screen, also if another one has opened it', async () => {
  await renderRouter({ _layout: Layout, index: MapTab, album: () => null });
  await act(async () => router.navigate('/album'));
  await act(async () => {
    useSheet.setState({ open: true });
    router.navigate('/');
  });
  expect(screen).toHavePathname('/');
  await act(async () => router.navigate('/album'));
  await pressBack();
  expect(onClose).not.toHaveBeenCalled();
  await act(async () => router.navigate('/'));
  await pressBack();
  expect(onClose).toHaveBeenCalledTimes(1);
});

it('moves toasts up only on its own screen, while the footer of a report does so on all', async () => {
  useSheet.setState({ open: true });
  const { result } = await renderHook(useToastFloorHeight);
  await renderRouter({ _layout: Layout, index: MapWithReport, album: () => null });
  const heightOf = (height: number) => ({ nativeEvent: { layout: { height } } });
  await fireEvent(screen.getByText('Content'), 'layout', heightOf(300));
  await act(async () => screen.getByText('Report').parent?.props.onLayout(heightOf(100)));
  expect(result.current).toBe(300);
  await act(async () => router.navigate('/album'));
  expect(result.current).toBe(100);
  await act(async () => router.navigate('/'));
  expect(result.current).toBe(300);
});
