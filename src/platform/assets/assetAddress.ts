import { Asset } from 'expo-asset';

/** Where a file that ships with the app can be read like any picture of the server. */
export const assetAddress = (file: number): string => Asset.fromModule(file).uri;
