/**
 * The Android build runs this script. It prints the key that signs a release, or a message about
 * what is missing. Passwords are read here, at build time, so that they are never written into the
 * generated project.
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
    return `A release needs a signing key. Set ${unset.join(', ')}: see .env.example.`;
  }
  if (!existsSync(key.storeFile)) {
    return `ANDROID_KEYSTORE must be the key store that signs releases, but there is no file ${resolve(key.storeFile)}.`;
  }
}

console.log(
  JSON.stringify({ ...key, storeFile: resolve(key.storeFile ?? ''), problem: problem() }),
);
