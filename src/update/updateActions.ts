import { INSTALL_PERMISSION_ASKED_KEY } from '@/foundation/storageKeys';
import { readStoredText, writeStoredText } from '@/foundation/storedText';
import { describeError, logWalk } from '@/foundation/walkLog';
import { i18n } from '@/i18n/i18n';
import { appPackage } from '@/platform/appPackage/appPackage';
import type { PackageFile } from '@/platform/appPackage/appPackageTypes';
import { appState } from '@/platform/appState/appState';
import { config } from '@/platform/config';
import { systemAlert } from '@/platform/systemAlert/systemAlert';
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

/** The two alerts that lead to the system's permission page. */
function offerSettings(title: string, message: string): void {
  systemAlert(title, message, [
    { text: i18n.t('appUpdate.later'), cancel: true },
    {
      text: i18n.t('appUpdate.openSettings'),
      onPress: () => {
        writeStoredText(INSTALL_PERMISSION_ASKED_KEY, '1');
        void openInstallPermissionSettings();
      },
    },
  ]);
}

function explainPermissionOnce(): void {
  if (readStoredText(INSTALL_PERMISSION_ASKED_KEY) === '1') return;
  offerSettings(i18n.t('appUpdate.permissionTitle'), i18n.t('appUpdate.permissionBody'));
}

/** The player may still be on the permission page, beside which the phone opens no second one. */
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
  await appInFront();
  try {
    await file.install();
  } catch (error) {
    logWalk('update', `installer did not open: ${describeError(error)}`);
    offerSettings(i18n.t('appUpdate.title'), i18n.t('appUpdate.blocked'));
  }
}

async function install({ apkUrl, manifest }: Offer): Promise<void> {
  show('downloading');
  explainPermissionOnce();
  try {
    const file = await prepareApk(apkUrl, manifest, {
      onDownload: (fraction) => show('downloading', fraction),
      onVerify: (fraction) => show('verifying', fraction),
    });
    show('idle');
    await openInstaller(file);
  } catch (error) {
    show('idle');
    logWalk('update', `not ready for installation: ${describeError(error)}`);
    const isDamaged = error instanceof UpdateIntegrityError;
    const message = i18n.t(isDamaged ? 'appUpdate.integrity' : 'appUpdate.failed');
    systemAlert(i18n.t('appUpdate.title'), message);
  }
}

let isChecked = false;

/** Once in the app's run: what the player puts off comes back with the next start. */
export async function checkForUpdate(): Promise<void> {
  if (isChecked) return;
  isChecked = true;
  const channel = parseUpdateChannel(config.updateChannel);
  if (channel === 'off') return;
  const manifestUrl = config.updateManifestUrl;
  const offer = decideOffer({
    channel,
    platform: appPackage.platform,
    manifestUrl,
    installedVersionCode: appPackage.installed().versionCode,
    manifest: await fetchManifest(manifestUrl),
  });
  if (offer.kind === 'none') return;
  const { version } = offer.manifest;
  systemAlert(i18n.t('appUpdate.title'), i18n.t('appUpdate.offer', { version }), [
    { text: i18n.t('appUpdate.later'), cancel: true },
    { text: i18n.t('appUpdate.install'), onPress: () => void install(offer) },
  ]);
}
