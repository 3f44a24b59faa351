import { copyText } from '@/platform/clipboard/clipboard';
import { logWalk } from './walkLog';

/** Returns false if the text could not be copied. */
export async function copyToClipboard(text: string): Promise<boolean> {
  try {
    return await copyText(text);
  } catch (error) {
    logWalk('clipboard', `copy failed: ${String(error).slice(0, 80)}`);
    return false;
  }
}
