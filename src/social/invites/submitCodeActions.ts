import { openGiftBox } from '../boxes/openBoxActions';
import { classifyEnteredCode } from '../codeKinds';
import { submitGiftCode } from '../gifts/giftCodeActions';
import { isGiftBoxShown } from '../gifts/giftsStore';
import { type CodeError, giftFieldError } from './enteredCode';
import { openInviteGiftBox } from './openInviteActions';
import { submitInviteCode } from './redeemInviteActions';

/** `goOn` opens the code's result. Call it after the sheet has closed. */
type EnteredCodeResult = { error: CodeError } | { error: null; goOn: () => void };

const nothingMore = () => {};

/** Submits a friend's code, for a gift or an invite. Never fails. */
export async function submitEnteredCode(text: string): Promise<EnteredCodeResult> {
  const entered = classifyEnteredCode(text);
  if (entered?.kind === 'gift') {
    const answer = submitGiftCode(entered.code);
    const wasShown = isGiftBoxShown(entered.code);
    const result = await answer;
    if (result.kind === 'refused') return { error: giftFieldError(result.reason) };
    if (result.kind === 'later') return { error: 'network' };
    const { code, showNow } = result;
    const open = () => {
      // The map may have opened the box while the sheet slid out.
      if (wasShown || !isGiftBoxShown(code)) openGiftBox(code);
    };
    return { error: null, goOn: showNow ? open : nothingMore };
  }
  const result = await submitInviteCode(text);
  if (result.kind === 'refused') return { error: result.reason };
  if (result.kind !== 'accepted') return { error: 'network' };
  return { error: null, goOn: result.gift ? openInviteGiftBox : nothingMore };
}
