import { act, renderHook } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { appState } from '@/platform/appState/appState';
import { useHasOpenOverlay } from './openOverlaysStore';
import { showSystemAlert } from './showSystemAlert';

jest.mock('@/platform/appState/appState', () => ({
  appState: { isActive: jest.fn(), subscribe: jest.fn(() => () => {}) },
}));

const { isActive, subscribe } = jest.mocked(appState);
const comeBack = () => {
  isActive.mockReturnValue(true);
  for (const [listener] of subscribe.mock.calls) listener('active');
};

test('an alert from the background counts as open once the player has returned', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  const { result } = await renderHook(useHasOpenOverlay);
  isActive.mockReturnValue(false);
  await act(() => void showSystemAlert('Update', 'The download failed.'));
  expect(alert).not.toHaveBeenCalled();
  await act(comeBack);
  expect(alert).toHaveBeenCalledTimes(1);
  expect(result.current).toBe(true);
  await act(() => alert.mock.lastCall?.[3]?.onDismiss?.());
  expect(result.current).toBe(false);
});
