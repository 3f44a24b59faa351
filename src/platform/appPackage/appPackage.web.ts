import Constants from 'expo-constants';
import { config } from '../config';
import { phoneState, record } from '../phone/phoneState.web';
import { phoneStorage } from '../phone/phoneStorage.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { AppPackage, PackageFile, PackageIdentity } from './appPackageTypes';

const kept = phoneStorage('phone');
const packages = phoneStorage('package');
const INSTALLED_KEY = 'installedVersionCode';
const MAY_INSTALL_KEY = 'mayInstallApps';

/** Who signs the made-up packages of this app. */
const SIGNER = 'yoth-kelva';

/** The site's https address is answered by the local server, where made-up packages lie. */
const fetchFromSite: AppPackage['fetchFromSite'] = (url, options) =>
  fetch(`${config.apiUrl}${new URL(url).pathname}`, options);

const installed = () => ({
  appId: String(Constants.expoConfig?.extra?.androidPackage),
  versionCode: Number(kept.get(INSTALLED_KEY) ?? 1),
});

/** A made-up package is a text whose first line says what an Android package would. */
function identityOf(content: string): PackageIdentity | null {
  try {
    const { appId, versionCode, signer } = JSON.parse(content.split('\n', 1)[0] ?? '');
    return signer ? { appId, versionCode, hasSameSigner: signer === SIGNER } : null;
  } catch {
    return null;
  }
}

async function download(
  url: string,
  maxBytes: number,
  onProgress: (bytes: number) => void,
): Promise<string | null> {
  const patience = new AbortController();
  const answer = await fetchFromSite(url, { signal: patience.signal });
  if (!answer.ok || !answer.body) throw new Error(`HTTP ${answer.status}`);
  const reader = answer.body.getReader();
  const decoder = new TextDecoder();
  let content = '';
  for (let bytes = 0; ; ) {
    const { done, value } = await reader.read();
    if (done) return content + decoder.decode();
    bytes += value.length;
    if (bytes > maxBytes) {
      patience.abort();
      return null;
    }
    content += decoder.decode(value, { stream: true });
    onProgress(bytes);
  }
}

function packageFile(name: string): PackageFile {
  const read = () => packages.get(name) ?? '';
  const bytes = () => new TextEncoder().encode(read());
  return {
    name,
    size: () => (packages.get(name) === null ? null : bytes().length),
    sha256: async () => {
      const digest = await crypto.subtle.digest('SHA-256', bytes());
      return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join(
        '',
      );
    },
    identity: async () => identityOf(read()),
    delete: () => packages.delete(name),
    download: async (url, maxBytes, onProgress) => {
      packages.delete(name);
      const content = await download(url, maxBytes, onProgress);
      if (content !== null) packages.set(name, content);
      return content !== null;
    },
    openSystemInstaller: async () => {
      record('opened', { url: `installer:${name}` });
      if (kept.get(MAY_INSTALL_KEY) !== 'yes') throw new Error('May not install apps');
      void askToInstall(identityOf(read())?.versionCode);
    },
  };
}

/** The phone's installer. It ends the app, which the player then opens in its new version. */
async function askToInstall(versionCode = 0): Promise<void> {
  const { choice } = showSystemDialog({
    title: systemWord('installQuestion'),
    buttons: [systemWord('cancel'), systemWord('installUpdate')],
  });
  if ((await choice) !== 1) return;
  kept.set(INSTALLED_KEY, String(versionCode));
  window.location.reload();
}

export const appPackage: AppPackage = {
  platform: 'android',
  installed,
  fetchFromSite,
  file: packageFile,
  openInstallSettings: async () => {
    record('opened', { url: 'settings:install' });
    phoneState.set({ away: true });
    const answers = ['refuse', 'allow'] as const;
    const { choice } = showSystemDialog({
      title: systemWord('installPermission'),
      buttons: answers.map(systemWord),
    });
    const answer = answers[(await choice) ?? -1];
    if (answer) kept.set(MAY_INSTALL_KEY, answer === 'allow' ? 'yes' : 'no');
    phoneState.set({ away: false });
  },
};
