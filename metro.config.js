const fs = require('node:fs');
const path = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');
const { insidePackage } = require('./plugins/insidePackage.js');

const config = getDefaultConfig(__dirname);
// The browser's code holds the build's settings, which the cache does not know of by itself.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);
const escapeForRegExp = (text) => text.replace(/[/\\^$*+?.()|[\]{}-]/g, '\\$&');

// The local server, browser tests and build output never belong to the app's bundle.
config.resolver.blockList = [
  ...[config.resolver.blockList].flat().filter(Boolean),
  ...['server', 'e2e', 'scripts', 'dist', '.data', 'test-results'].map(
    (folder) => new RegExp(`^${escapeForRegExp(path.join(__dirname, folder) + path.sep)}.*`),
  ),
];

// Where the browser's library falls short of a phone, pieces of ours stand in front of its own.
const webLibrary = path.join('react-native-web', 'dist');
const ownPieces = path.join(__dirname, 'src', 'platform', 'phone');
const pieces = {
  [path.join(webLibrary, 'modules', 'useElementLayout', 'index.js')]: 'useElementLayout.web.ts',
  [path.join(webLibrary, 'modules', 'ImageLoader', 'index.js')]: 'pictureLoader.web.ts',
};
for (const piece of Object.keys(pieces)) insidePackage(piece);
// The page brings the typefaces along, under the name by which the library knows its own.
insidePackage('expo-font/build/ExpoFontLoader.web.js', 'expo-generated-fonts');

// Replaces the developer hooks, which do nothing for players, in the showcase build.
const [released, withCases] = ['devSeams', 'dev/seams'].map((folder) =>
  path.join(__dirname, 'src', folder, path.sep),
);
const isShowroom = Boolean(process.env.ROUTES_ROOT?.trim());

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const { filePath } = found;
  if (isShowroom && filePath?.startsWith(released)) {
    return { ...found, filePath: filePath.replace(released, withCases) };
  }
  const piece = platform === 'web' && Object.keys(pieces).find((end) => filePath?.endsWith(end));
  const own = piece && path.join(ownPieces, pieces[piece]);
  if (!own || context.originModulePath === own) return found;
  return { type: 'sourceFile', filePath: own };
};

/** What the browser takes as it is, beside the app's own code. */
const served = {
  maplibre: ['maplibre-gl/dist/maplibre-gl.mjs', 'maplibre-gl/dist/maplibre-gl-worker.mjs'],
  fonts: [
    '@expo-google-fonts/manrope/500Medium/Manrope_500Medium.ttf',
    '@expo-google-fonts/manrope/700Bold/Manrope_700Bold.ttf',
    '@expo-google-fonts/manrope/800ExtraBold/Manrope_800ExtraBold.ttf',
    '@expo/vector-icons/build/vendor/react-native-vector-icons/Fonts/Ionicons.ttf',
  ],
};
for (const [folder, files] of Object.entries(served)) {
  fs.mkdirSync(path.join(__dirname, 'public', folder), { recursive: true });
  for (const file of files) {
    const from = insidePackage(file);
    const to = path.join(__dirname, 'public', folder, path.basename(file));
    if (!fs.existsSync(to) || fs.statSync(to).size !== fs.statSync(from).size) {
      fs.copyFileSync(from, to);
    }
  }
}

module.exports = config;
