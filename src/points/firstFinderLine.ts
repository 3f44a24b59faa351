import type { FirstFinder, PointTraces } from '@/contract/mapPoints';
import type { ScanAnswer } from '@/contract/scan';
import type { TextKey } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

type FirstFinderLine = {
  /** The first part of the line. */
  count: string | null;
  /** The text after the count, or the whole line. */
  tail: { sep: '·' | ''; text: string } | null;
  flag: boolean;
  /** The whole line as one sentence, for screen readers. */
  label: string;
};

type TailPieces = { sep: string; text: string };

export function parseFirstMonth(
  text: string | null | undefined,
): { month: number; year: number } | null {
  const [, year, month] = /^(\d{4})-(0[1-9]|1[0-2])$/.exec(text ?? '') ?? [];
  return year && month ? { month: Number(month), year: Number(year) } : null;
}

/** Placeholder for the count during translation, to find where the language puts it. */
const countSlot = '\u0001';

export function firstFinderSheetLine(
  t: Translate,
  firstFinder: FirstFinder | null | undefined,
  traces: PointTraces | null | undefined,
): FirstFinderLine | null {
  if (!firstFinder || !traces) return null;
  const { stepped, count: n } = traces;
  const count = t(stepped ? 'map.traces.stepped' : 'map.traces.count', { n });

  const alone = (key: TextKey, flag: boolean): FirstFinderLine => {
    const text = t(key);
    return { count: null, tail: { sep: '', text }, flag, label: text };
  };
  const glued = (key: TextKey, flag: boolean, params: object = {}): FirstFinderLine => {
    const label = t(key, { ...params, count });
    const [before = '', ...rest] = t(key, { ...params, count: countSlot }).split(countSlot);
    if (rest.length === 0) return { count: before, tail: null, flag, label };
    const after = rest.join(countSlot).trimStart();
    const sep = after.startsWith('·') ? '·' : '';
    const text = after.slice(sep.length).trimStart();
    return { count: (before + count).trimEnd(), tail: text ? { sep, text } : null, flag, label };
  };

  switch (firstFinder.state) {
    case 'none':
      return alone('firstFinder.sheet.untouched', false);
    case 'me':
      return stepped || n > 1
        ? glued('firstFinder.sheet.mineWith', true)
        : alone('firstFinder.sheet.mine', true);
    case 'other': {
      const first = parseFirstMonth(firstFinder.month);
      if (!first) break;
      const month = t(`firstFinder.month.${first.month}`, { defaultValue: '' });
      return firstFinder.showYear
        ? glued('firstFinder.sheet.otherYear', false, { month, year: first.year })
        : glued('firstFinder.sheet.other', false, { month });
    }
  }
  return { count, tail: null, flag: false, label: count };
}

/** The tail's separator and text. The flag icon is rendered between them. */
export function sheetTailPieces(
  { count, tail, flag }: FirstFinderLine,
  onOwnLine: boolean,
): TailPieces | null {
  if (!tail) return null;
  const sep = onOwnLine || count === null ? '' : tail.sep;
  if (flag) return { sep, text: tail.text };
  return { sep: '', text: sep ? `${sep} ${tail.text}` : tail.text };
}

export function scanJustFoundFirst({ firstFinder }: Pick<ScanAnswer, 'firstFinder'>): boolean {
  return firstFinder?.justFound === true;
}
