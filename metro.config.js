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

module.exports = config;
