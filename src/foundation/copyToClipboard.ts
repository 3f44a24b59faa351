import { copyText } from '@/platform/clipboard/clipboard';
import { logWalk } from './walkLog';

/** Tells whether the text can be pasted now. */
export async function copyToClipboard(text: string): Promise<boolean> {
  try {
    return await copyText(text);
  } catch (error) {
    logWalk('clipboard', `copy failed: ${String(error).slice(0, 80)}`);
    return false;
  }
}
