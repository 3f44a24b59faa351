/**
 * Marks a value inside a translated sentence, so that it can be emphasised wherever the language
 * puts it. Insert the value with `markSlot`, then split the translated text with `splitAtSlot`.
 */
const SLOT_MARK = '\u0000';

export type SlotSplit = { before: string; value: string; after: string };

export const markSlot = (text: string): string => `${SLOT_MARK}${text}${SLOT_MARK}`;

/** If the text contains no marked value, all of it is in `before`. */
export function splitAtSlot(text: string): SlotSplit {
  const [before = '', value = '', ...after] = text.split(SLOT_MARK);
  return { before, value, after: after.join(SLOT_MARK) };
}
