/**
 * A value inside a translated sentence is drawn with emphasis: it goes into the lookup between marks, and
 * the sentence is cut at them. So it stands wherever each language puts it.
 */
const SLOT_MARK = '\u0000';

export type SlotSplit = { before: string; value: string; after: string };

export const markSlot = (text: string): string => `${SLOT_MARK}${text}${SLOT_MARK}`;

/** A sentence without the value comes back whole, with nothing to emphasise. */
export function splitAtSlot(text: string): SlotSplit {
  const [before = '', value = '', ...after] = text.split(SLOT_MARK);
  return { before, value, after: after.join(SLOT_MARK) };
}
