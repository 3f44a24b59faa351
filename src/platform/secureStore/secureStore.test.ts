import { readFileSync } from 'node:fs';
import { storeTroubles } from '../testing/androidPhone';
import { secureStore } from './secureStore';

afterEach(() => {
  Object.assign(storeTroubles, { keyStoreFails: false, diskIsFull: false });
});

test('throws if the key store fails, and keeps the entry', async () => {
  secureStore.set('guest', 'anna');
  storeTroubles.keyStoreFails = true;
  expect(() => secureStore.get('guest')).toThrow('keyStoreFails');
  expect(() => secureStore.set('guest', 'bob')).toThrow('keyStoreFails');
  await expect(secureStore.getAsync('guest')).rejects.toThrow('keyStoreFails');
  await expect(secureStore.setAsync('guest', 'bob')).rejects.toThrow('keyStoreFails');
  storeTroubles.keyStoreFails = false;
  expect(secureStore.get('guest')).toBe('anna');
});

test('throws if the disk is full', async () => {
  storeTroubles.diskIsFull = true;
  expect(() => secureStore.set('guest', 'bob')).toThrow('diskIsFull');
  await expect(secureStore.setAsync('guest', 'bob')).rejects.toThrow('diskIsFull');
});

test('checks the same key and file that the installed library uses', () => {
  const library = 'node_modules/expo-secure-store/android/src/main/java/expo/modules/securestore';
  const own = 'modules/phone/android/src/main/java/com/yothkelva/phone';
  const constantsOf = (file: string) =>
    Object.fromEntries(
      [...readFileSync(file, 'utf8').matchAll(/const val (\w+) = "(.*)"/g)].map(
        ([, name, value]) => [name, value],
      ),
    );
  const names = constantsOf(`${library}/SecureStoreModule.kt`);
  const { AES_CIPHER } = constantsOf(`${library}/encryptors/AESEncryptor.kt`);
  const { DEFAULT_KEYSTORE_ALIAS, UNAUTHENTICATED_KEYSTORE_SUFFIX } = names;
  expect(constantsOf(`${own}/SecureStoreCheckModule.kt`)).toEqual({
    KEY_STORE: names.KEYSTORE_PROVIDER,
    ENTRIES_FILE: names.SHARED_PREFERENCES_NAME,
    LIBRARY_KEY: `${AES_CIPHER}:${DEFAULT_KEYSTORE_ALIAS}:${UNAUTHENTICATED_KEYSTORE_SUFFIX}`,
  });
});
