import { setStringAsync } from 'expo-clipboard';

/** Rejects when the phone refuses. */
export async function copyText(text: string): Promise<void> {
  if (!(await setStringAsync(text))) throw new Error('The clipboard took no text');
}
