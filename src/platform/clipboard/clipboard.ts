/** Puts a text where the player can paste it from. Rejects when the phone does not allow it. */
export { setStringAsync as copyText } from 'expo-clipboard';
