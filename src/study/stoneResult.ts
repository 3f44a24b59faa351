import { inLanguage } from '@/contract/languages';
import type {
  LocalizedText,
  StoneJunk,
  StoneMineral,
  StoneOpenAnswer,
  StoneResult,
} from '@/contract/pouch';
import type { Translate } from '@/i18n/translate';
import { distanceText } from '@/points/distanceReadout';
import { homeCall } from '@/tokens/screens';

export const localized: (pair: LocalizedText, lang: string) => string = inLanguage;

/** Texts and study progress of an opened stone. */
export type StoneFace = {
  title: string;
  /** Empty for junk. */
  scientific: string;
  note: string;
  /** The change in the collection. */
  chip: string | null;
  /** Null for content that cannot be studied. */
  studyLevel: number | null;
  studySteps: number;
  /** True if the newest study step is animated. */
  stepFills: boolean;
};

export const mineralNote = (t: Translate, caption: string): string =>
  t(caption === 'anyRock' ? 'home.result.mineralNoteAny' : 'home.result.mineralNote');

/** The mineral or junk in the stone. Null for a kind that this version does not know. */
export function insideOf(result: StoneResult): StoneMineral | StoneJunk | null {
  if (result.kind === 'mineral') return result.mineral;
  return result.kind === 'junk' ? result.junk : null;
}

export function stoneResultFace(
  t: Translate,
  lang: string,
  { result }: Pick<StoneOpenAnswer, 'result'>,
): StoneFace {
  const unstudied = {
    scientific: '',
    studyLevel: null,
    studySteps: homeCall.shelfCell.steps,
    stepFills: false,
  };
  if (result.kind === 'other') {
    return {
      ...unstudied,
      title: t('home.result.other'),
      note: t('home.result.otherNote'),
      chip: null,
    };
  }
  if (result.kind === 'junk') {
    return {
      ...unstudied,
      title: t('home.result.junk', { name: localized(result.junk.name, lang) }),
      note: t('home.result.junkNote'),
      chip: t(result.isNew ? 'home.result.newJunk' : 'home.result.junkAgain'),
    };
  }
  const { name, scientific, caption, studyLevel, studySteps } = result.mineral;
  return {
    title: t('home.result.mineral', { name: localized(name, lang) }),
    scientific,
    note: mineralNote(t, caption),
    chip: result.isNew
      ? t('home.result.newMineral')
      : t('home.result.studyLevel', { level: studyLevel }),
    studyLevel,
    studySteps: studySteps || homeCall.shelfCell.steps,
    stepFills: result.isNew || result.factUnlocked != null,
  };
}

/** The distance to stones of a different rock, or null if the server knows none. */
export function stoneNextText(
  t: Translate,
  lang: string,
  { nextOtherRock: next }: Pick<StoneOpenAnswer, 'nextOtherRock'>,
): string | null {
  return next && t('home.result.next', { distance: distanceText(t, next.distanceM, lang) });
}

export type StoneLoudness = 'quiet' | 'medium' | 'large';

/** Intensity of the celebration. A replayed response gets the quietest one. */
export function stoneLoudness({
  result,
  replayed,
}: Pick<StoneOpenAnswer, 'result' | 'replayed'>): StoneLoudness {
  if (replayed || !result.isNew) return 'quiet';
  return result.kind === 'mineral' ? 'large' : 'medium';
}

/** Whether an error code means that the stone no longer exists, or that a retry can help. */
export const stoneOpenFailure = (code: string | null): 'gone' | 'retry' =>
  code === 'STONE_NOT_FOUND' ? 'gone' : 'retry';
