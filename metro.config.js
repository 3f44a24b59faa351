const fs = require('node:fs');
const path = require('node:path');
const { getConfig } = require('expo/config');
const { getDefaultConfig } = require('expo/metro-config');
const { insidePackage } = require('./plugins/insidePackage.js');

const config = getDefaultConfig(__dirname);
// The browser code contains the build's settings. Metro's cache does not notice when they change.
config.cacheVersion = JSON.stringify(getConfig(__dirname).exp.extra);
const escapeForRegExp = (text) => text.replace(/[/\\^$*+?.()|[\]{}-]/g, '\\$&');

// Runs each module when it is first used, so that the first render waits only for what it needs.
config.transformer.getTransformOptions = async () => ({ transform: { inlineRequires: true } });

// Keeps the local server, browser tests and build output out of the app's bundle.
config.resolver.blockList = [
  ...[config.resolver.blockList].flat().filter(Boolean),
  ...['server', 'e2e', 'scripts', 'dist', '.data', 'test-results'].map(
    (folder) => new RegExp(`^${escapeForRegExp(path.join(__dirname, folder) + path.sep)}.*`),
  ),
];

// Replaces modules of react-native-web that behave differently from a phone.
const webLibrary = path.join('react-native-web', 'dist');
const ownPieces = path.join(__dirname, 'src', 'platform', 'phone');
const pieces = {
  [path.join(webLibrary, 'modules', 'useElementLayout', 'index.js')]: 'useElementLayout.web.ts',
  [path.join(webLibrary, 'modules', 'ImageLoader', 'index.js')]: 'pictureLoader.web.ts',
};
for (const piece of Object.keys(pieces)) insidePackage(piece);
// The page loads the fonts itself, in a style element whose id expo-font looks for.
insidePackage('expo-font/build/ExpoFontLoader.web.js', 'expo-generated-fonts');

// Replaces the developer hooks, which do nothing for players, in the showcase build.
const [released, withCases] = ['devSeams', 'dev/seams'].map((folder) =>
  path.join(__dirname, 'src', folder, path.sep),
);
const isShowcase = Boolean(process.env.ROUTES_ROOT?.trim());

config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const { filePath } = found;
  if (isShowcase && filePath?.startsWith(released)) {
    return { ...found, filePath: filePath.replace(released, withCases) };
  }
  const piece = platform === 'web' && Object.keys(pieces).find((end) => filePath?.endsWith(end));
  const own = piece && path.join(ownPieces, pieces[piece]);
  if (!own || context.originModulePath === own) return found;
  return { type: 'sourceFile', filePath: own };
};

/** Files of packages that the browser loads directly, outside the app's bundle. */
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
