import Constants from 'expo-constants';
import { config } from '../config';
import { logPhoneEvent, phoneState } from '../phone/phoneState.web';
import { phoneName, phoneStorage } from '../phone/phoneStorage.web';
import { showSystemDialog } from '../phone/systemDialog.web';
import { systemWord } from '../phone/systemWords.web';
import type { AppPackage, PackageFile, PackageIdentity } from './appPackage';

const kept = phoneStorage('phone');
/** Size of each package. */
const sizes = phoneStorage('package');
/** The packages are in the browser's cache, which has space for large files. */
const folder = () => caches.open(`packages of ${phoneName}`);
const addressOf = (name: string) => `/${encodeURIComponent(name)}`;
const INSTALLED_KEY = 'installedVersionCode';
const MAY_INSTALL_KEY = 'mayInstallApps';

/** Signer of this app's simulated packages. */
const SIGNER = 'yoth-kelva';

/** The local server replaces the download site and offers simulated packages. */
const fetchFromSite: AppPackage['fetchFromSite'] = (url, options) =>
  fetch(`${config.apiUrl}${new URL(url).pathname}`, options);

const installed = () => ({
  appId: String(Constants.expoConfig?.extra?.androidPackage),
  versionCode: Number(kept.get(INSTALLED_KEY) ?? 1),
});

const mostAbout = 1000;

/**
 * A simulated package is a text file. Its first line contains what an Android package declares in
 * its manifest.
 */
async function identityOf(content: Blob): Promise<PackageIdentity | null> {
  try {
    const [about = ''] = (await content.slice(0, mostAbout).text()).split('\n', 1);
    const { appId, versionCode, signer } = JSON.parse(about);
    return signer ? { appId, versionCode, hasSameSigner: signer === SIGNER } : null;
  } catch {
    return null;
  }
}

/** Writes the response to the cache in chunks. Returns false if it is larger than `maxBytes`. */
async function download(
  url: string,
  name: string,
  maxBytes: number,
  onProgress: (bytes: number) => void,
): Promise<boolean> {
  const answer = await fetchFromSite(url, {});
  if (!answer.ok || !answer.body) throw new Error(`HTTP ${answer.status}`);
  let bytes = 0;
  const measured = new TransformStream<Uint8Array, Uint8Array>({
    transform: (piece, rest) => {
      bytes += piece.length;
      if (bytes > maxBytes) return rest.error(new Error('Too long'));
      onProgress(bytes);
      rest.enqueue(piece);
    },
  });
  try {
    const content = new Response(answer.body.pipeThrough(measured));
    await (await folder()).put(addressOf(name), content);
  } catch (error) {
    if (bytes > maxBytes) return false;
    throw error;
  }
  sizes.set(name, String(bytes));
  return true;
}

const digestInWorker = `onmessage = async ({ data }) =>
  postMessage(await crypto.subtle.digest('SHA-256', await data.arrayBuffer()))`;

/** Hashes in a worker, because the map would freeze meanwhile. */
async function digestOf(content: Blob): Promise<ArrayBuffer> {
  const code = URL.createObjectURL(new Blob([digestInWorker]));
  const worker = new Worker(code);
  const answer = new Promise<ArrayBuffer>((resolve, reject) => {
    worker.onmessage = ({ data }) => resolve(data);
    worker.onerror = ({ message }) => reject(new Error(message));
  });
  worker.postMessage(content);
  return answer.finally(() => {
    worker.terminate();
    URL.revokeObjectURL(code);
  });
}

function packageFile(name: string): PackageFile {
  const read = async () => {
    const kept = await (await folder()).match(addressOf(name));
    return kept ? kept.blob() : new Blob();
  };
  const remove = async () => {
    sizes.delete(name);
    await (await folder()).delete(addressOf(name));
  };
  return {
    name,
    size: () => {
      const size = sizes.get(name);
      return size === null ? null : Number(size);
    },
    sha256: async () => {
      const digest = await digestOf(await read());
      return Array.from(new Uint8Array(digest), (byte) => byte.toString(16).padStart(2, '0')).join(
        '',
      );
    },
    identity: async () => identityOf(await read()),
    delete: () => void remove(),
    download: async (url, maxBytes, onProgress) => {
      await remove();
      return download(url, name, maxBytes, onProgress);
    },
    openSystemInstaller: async () => {
      logPhoneEvent('opened', { url: `installer:${name}` });
      if (kept.get(MAY_INSTALL_KEY) !== 'yes') throw new Error('Not allowed to install apps');
      void askToInstall((await identityOf(await read()))?.versionCode);
    },
  };
}

/**
 * Simulates Android's installer. It closes the app, which the player then opens in its new version.
 */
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
    logPhoneEvent('opened', { url: 'settings:install' });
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
