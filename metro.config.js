const path = require('node:path');
const { getDefaultConfig } = require('expo/metro-config');

const config = getDefaultConfig(__dirname);
const escapeForRegExp = (text) => text.replace(/[/\\^$*+?.()|[\]{}-]/g, '\\$&');

// The local server, browser tests and build output never belong to the app's bundle.
config.resolver.blockList = [
  ...[config.resolver.blockList].flat().filter(Boolean),
  ...['server', 'e2e', 'scripts', 'dist', '.data', 'test-results'].map(
    (folder) => new RegExp(`^${escapeForRegExp(path.join(__dirname, folder) + path.sep)}.*`),
  ),
];

// The browser's `Text` does not know the player's text size; ours stands in front of it.
const plainText = path.join('react-native-web', 'dist', 'exports', 'Text', 'index.js');
const scaledText = path.join(__dirname, 'src', 'platform', 'phone', 'ScaledText.web.tsx');
config.resolver.resolveRequest = (context, name, platform) => {
  const found = context.resolveRequest(context, name, platform);
  const isPlainText = platform === 'web' && found.filePath?.endsWith(plainText);
  if (!isPlainText || context.originModulePath === scaledText) return found;
  return { type: 'sourceFile', filePath: scaledText };
};

module.exports = config;
