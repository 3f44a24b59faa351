import type {
  GameName,
  GameNameAnswer,
  GameNameChoice,
  GameNameOption,
  GameNameOptionsAnswer,
} from '@/contract/profile';
import { endlessAnswer, refusedBy, settled } from './answers';
import { memberOf } from './memberOf';

export const DEV_GAME_NAME_CASES = [
  'normal',
  'long',
  'fallback',
  'renamed',
  'loading',
  'sheetLoading',
  'sheetOptions',
  'sheetLong',
  'sheetSaving',
  'sheetError',
  'sheetSaveError',
] as const;
export type DevGameNameCase = (typeof DEV_GAME_NAME_CASES)[number];
export const isDevGameNameCase = memberOf(DEV_GAME_NAME_CASES);

/** Whether the sheet for choosing a name is open in this case. */
export const isDevGameNameSheetCase = (caseId: string | null | undefined): boolean =>
  isDevGameNameCase(caseId) && caseId.startsWith('sheet');

const option = (ru: string, en: string): GameNameOption => {
  const [adj = '', noun = ''] = en.toLowerCase().split(' ');
  return { adj, noun, ru, en };
};

const longOption = option('Рассеянный Паразауролоф', 'Absentminded Parasaurolophus');
const batches = [
  [
    option('Янтарная Цапля', 'Amber Heron'),
    option('Быстрый Наутилус', 'Swift Nautilus'),
    option('Северный Мамонт', 'Northern Mammoth'),
  ],
  [
    option('Серебряный Трилобит', 'Silver Trilobite'),
    option('Отважная Рысь', 'Brave Lynx'),
    option('Ранняя Стрекоза', 'Early Dragonfly'),
  ],
] as const;
const longBatch = [
  longOption,
  option('Разноцветный Ихтиозавр', 'Multicoloured Ichthyosaurus'),
  option('Невозмутимый Пахицефалозавр', 'Unflappable Pachycephalosaurus'),
];

const nameOf = (from: GameNameOption, chosen: boolean, renamedNotice = false): GameName => ({
  ...from,
  chosen,
  renamedNotice,
});
const plainOption = option('Тихий Аммонит', 'Quiet Ammonite');

/** The name in the profile: null if there is none, undefined while it is loading. */
export function devGameNameOf(caseId: DevGameNameCase): GameName | null | undefined {
  switch (caseId) {
    case 'long':
      return nameOf(longOption, true);
    case 'fallback':
      return null;
    case 'renamed':
      return nameOf(plainOption, false, true);
    case 'loading':
      return undefined;
    default:
      return nameOf(plainOption, false);
  }
}

let asked = 0;

/** Names to choose from. Each call returns the other batch. */
export function devGameNameOptions(caseId: DevGameNameCase): Promise<GameNameOptionsAnswer> {
  if (caseId === 'sheetLoading') return endlessAnswer();
  if (caseId === 'sheetError') return settled(refusedBy('internal', 500));
  if (caseId === 'sheetLong') return settled(() => ({ options: [...longBatch] }));
  const batch = batches[asked % 2 === 0 ? 0 : 1];
  asked += 1;
  return settled(() => ({ options: [...batch] }));
}

export function devChooseGameName(
  caseId: DevGameNameCase,
  { adj, noun }: GameNameChoice,
): Promise<GameNameAnswer> {
  if (caseId === 'sheetSaving') return endlessAnswer();
  if (caseId === 'sheetSaveError') return settled(refusedBy('cooldown', 429));
  return settled(() => {
    const options = [...batches.flat(), ...longBatch];
    const chosen = options.find((each) => each.adj === adj && each.noun === noun) ?? plainOption;
    return { gameName: nameOf(chosen, true) };
  });
}

/** Keeps the request for the player's data pending forever. */
export const devHangingMe = endlessAnswer;
