import { waitFor } from '@testing-library/react-native';
import { Alert } from 'react-native';
import { checkForUpdate } from './updateActions';

const mockInstall = jest.fn();
jest.mock('@/platform/config', () => ({
  config: { updateChannel: 'site', siteManifestUrl: 'https://game.example/latest.json' },
}));
jest.mock('@/platform/appPackage/appPackage', () => ({
  appPackage: { platform: 'android', installed: () => ({ versionCode: 41 }) },
}));
jest.mock('./packageActions', () => ({
  fetchManifest: async () => ({
    app: 'yoth-kelva',
    version: '1.4.2',
    build: 7,
    versionCode: 42,
    file: 'yoth-kelva-1.4.2-42-arm64-v8a.apk',
    size: 50_000_000,
    sha256: 'a1'.repeat(32),
  }),
  prepareApk: async () => ({ openSystemInstaller: mockInstall }),
}));

test('installs the update even if Android closes the question about its permission', async () => {
  const alert = jest.spyOn(Alert, 'alert').mockImplementation(() => {});
  await checkForUpdate();
  alert.mock.lastCall?.[2]?.at(-1)?.onPress?.();
  expect(alert).toHaveBeenCalledTimes(2);
  // For example because the player has changed the font size.
  alert.mock.lastCall?.[3]?.onDismiss?.();
  await waitFor(() => expect(mockInstall).toHaveBeenCalled());
});
