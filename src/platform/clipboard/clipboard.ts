/** Copies a text to the clipboard. Rejects if the system does not allow it. */
export { setStringAsync as copyText } from 'expo-clipboard';
