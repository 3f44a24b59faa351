import { showSystemAlert } from '@/foundation/showSystemAlert';
import { INSTALL_PERMISSION_ASKED_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { describeError, logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { appPackage, type PackageFile } from '@/platform/appPackage/appPackage';
import { appState } from '@/platform/appState/appState';
import { config } from '@/platform/config';
import { type AppUpdateState, useAppUpdate } from './appUpdateStore';
import {
  fetchManifest,
  openInstallPermissionSettings,
  prepareApk,
  UpdateIntegrityError,
} from './packageActions';
import { decideOffer, parseUpdateChannel, toPercent, type UpdateOffer } from './updateOffer';

type Offer = Extract<UpdateOffer, { kind: 'offer' }>;

const show = (phase: AppUpdateState['phase'], fraction = 0) =>
  useAppUpdate.setState({ phase, percent: toPercent(fraction) });

const readInstallPermissionAsked = () => readStoredText(INSTALL_PERMISSION_ASKED_KEY) === '1';
const writeInstallPermissionAsked = () => writeStoredText(INSTALL_PERMISSION_ASKED_KEY, '1');

/**
 * Shows an alert that opens the system's permission page. Resolves when the player has closed both.
 */
function offerSettings(title: string, message: string): Promise<void> {
  return new Promise((resolve) => {
    void showSystemAlert(title, message, [
      { text: i18n.t('appUpdate.later'), cancel: true, onPress: resolve },
      {
        text: i18n.t('appUpdate.openSettings'),
        onPress: () => {
          writeInstallPermissionAsked();
          openInstallPermissionSettings().then(resolve);
        },
      },
    ]);
  });
}

async function explainPermissionOnce(): Promise<void> {
  if (readInstallPermissionAsked()) return;
  await offerSettings(i18n.t('appUpdate.permissionTitle'), i18n.t('appUpdate.permissionBody'));
}

function appInFront(): Promise<void> {
  if (appState.isActive()) return Promise.resolve();
  return new Promise((resolve) => {
    const stop = appState.subscribe((activity) => {
      if (activity !== 'active') return;
      stop();
      resolve();
    });
  });
}

async function openInstaller(file: PackageFile): Promise<void> {
  try {
    await file.openSystemInstaller();
  } catch (error) {
    logWalk('update', `installer did not open: ${describeError(error)}`);
    void offerSettings(i18n.t('appUpdate.title'), i18n.t('appUpdate.blocked'));
  }
}

async function install({ apkUrl, manifest }: Offer): Promise<void> {
  show('downloading');
  const permissionExplained = explainPermissionOnce();
  try {
    const file = await prepareApk(apkUrl, manifest, {
      onDownload: (fraction) => show('downloading', fraction),
      onVerify: (fraction) => show('verifying', fraction),
    });
    show('idle');
    // While the permission page is open, Android opens no second one, and the installation would
    // seem to be refused.
    await permissionExplained;
    await appInFront();
    await openInstaller(file);
  } catch (error) {
    show('idle');
    logWalk('update', `not ready for installation: ${describeError(error)}`);
    const isDamaged = error instanceof UpdateIntegrityError;
    const message = i18n.t(isDamaged ? 'appUpdate.integrity' : 'appUpdate.failed');
    void showSystemAlert(i18n.t('appUpdate.title'), message);
  }
}

let isChecked = false;

/**
 * Runs once per session of the app. If the player postpones the update, the next start offers it
 * again.
 */
export async function checkForUpdate(): Promise<void> {
  if (isChecked) return;
  isChecked = true;
  const channel = parseUpdateChannel(config.updateChannel);
  if (channel === 'off') return;
  const manifestUrl = config.siteManifestUrl;
  const offer = decideOffer({
    channel,
    platform: appPackage.platform,
    manifestUrl,
    installedVersionCode: appPackage.installed().versionCode,
    manifest: await fetchManifest(manifestUrl),
  });
  if (offer.kind === 'none') return;
  const { version } = offer.manifest;
  void showSystemAlert(i18n.t('appUpdate.title'), i18n.t('appUpdate.offer', { version }), [
    { text: i18n.t('appUpdate.later'), cancel: true },
    { text: i18n.t('appUpdate.install'), onPress: () => void install(offer) },
  ]);
}
