import { Asset } from 'expo-asset';

/** The URL of a file that ships with the app. */
export const assetAddress = (file: number): string => Asset.fromModule(file).uri;
