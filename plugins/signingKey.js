/**
 * Run by the Android build: prints the key that signs a release, or the sentence that says what is missing.
 * The settings are read only now, so that no password is ever written into the generated project.
 */
const { existsSync } = require('node:fs');
const { resolve } = require('node:path');

const loader = require.resolve('@expo/env', { paths: [require.resolve('expo-constants')] });
const { env } = require(loader).parseProjectEnv('.', { mode: 'production' });
const setting = (name) => process.env[name] || env[name] || undefined;

const key = {
  storeFile: setting('ANDROID_KEYSTORE'),
  storePassword: setting('ANDROID_KEYSTORE_PASSWORD'),
  keyAlias: setting('ANDROID_KEY_ALIAS'),
  keyPassword: setting('ANDROID_KEY_PASSWORD') ?? setting('ANDROID_KEYSTORE_PASSWORD'),
};

const unset = [
  [key.storeFile, 'ANDROID_KEYSTORE'],
  [key.storePassword, 'ANDROID_KEYSTORE_PASSWORD'],
  [key.keyAlias, 'ANDROID_KEY_ALIAS'],
].flatMap(([value, name]) => (value ? [] : [name]));

function problem() {
  if (unset.length > 0) {
    return `A release needs a key of its own to be signed with. Set ${unset.join(', ')}: .env.example tells how.`;
  }
  if (!existsSync(key.storeFile)) {
    return `A release is signed with the key store that ANDROID_KEYSTORE names, but there is no file ${resolve(key.storeFile)}.`;
  }
}

console.log(
  JSON.stringify({ ...key, storeFile: resolve(key.storeFile ?? ''), problem: problem() }),
);
