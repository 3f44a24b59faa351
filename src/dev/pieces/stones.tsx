import { type ReactElement, type ReactNode, useEffect } from 'react';
import type { StoneCollectionAnswer, StoneMineral, StoneOpenAnswer } from '@/contract/pouch';
import { MineralSheet } from '@/pouch/shelf/MineralSheet';
import { StonesScreen } from '@/pouch/shelf/StonesScreen';
import { StoneScreen } from '@/pouch/stone/StoneScreen';
import { useLoginWall } from '@/session/loginWall';
import { Case } from '../Case';
import { devPouchState } from '../cases/pouchCases';

const { pouch } = devPouchState('stones')!;
const { count, cap, full, nextHomeStoneAt, here } = pouch;
const counters = { count, cap, full, nextHomeStoneAt };

const mineral = (id: string, en: string, ru: string, studyLevel: number): StoneMineral => ({
  id,
  found: studyLevel > 0,
  name: { en, ru },
  scientific: 'KAl₂(AlSi₃O₁₀)(OH)₂',
  caption: 'typical',
  studyLevel,
  studySteps: 3,
  facts: [
    { en: 'It splits into sheets.', ru: 'Она расщепляется на листы.' },
    { en: 'Windows were made of it.', ru: 'Из неё делали окна.' },
  ].slice(0, studyLevel),
});
const mica = mineral('mica', 'Mica', 'Слюда', 1);

const collection: StoneCollectionAnswer = {
  pouch: counters,
  mineralsFound: 3,
  shelves: [
    {
      id: 'fire',
      caption: 'typical',
      name: { en: 'Rocks born of fire', ru: 'Камни, рождённые огнём' },
      found: 2,
      total: 5,
      minerals: [
        mineral('feldspar', 'Feldspar', 'Полевой шпат', 3),
        mica,
        mineral('olivine', 'Olivine', 'Оливин', 0),
        mineral('quartz', 'Quartz', 'Кварц', 0),
        mineral('tourmaline', 'Tourmaline', 'Турмалин', 0),
      ],
    },
    {
      id: 'anyRock',
      caption: 'anyRock',
      name: { en: 'Any', ru: 'Любая' },
      found: 1,
      total: 2,
      minerals: [mineral('opal', 'Opal', 'Опал', 2), mineral('limonite', 'Limonite', 'Лимонит', 0)],
    },
  ],
  junk: {
    found: 2,
    items: [
      {
        id: 'bottleCap',
        icon: 'bottle-soda-classic-outline',
        name: { en: 'Bottle cap', ru: 'Крышка от бутылки' },
        fact: { en: 'A future fossil.', ru: 'Будущая окаменелость.' },
      },
      {
        id: 'key',
        icon: 'key-variant',
        name: { en: 'Rusty key', ru: 'Ржавый ключ' },
        fact: { en: 'Nobody knows what it opened.', ru: 'Никто не знает, что он открывал.' },
      },
    ],
  },
};

const opened: StoneOpenAnswer = {
  stone: { id: 'dev-stone-walk-1' },
  pouch: counters,
  result: { kind: 'mineral', isNew: true, mineral: mica, factUnlocked: {} },
  replayed: false,
  xpGained: 30,
  rock: here,
  nextOtherRock: { pointId: 'p', distanceM: 1234 },
  scanner: null,
};

const withStones = (screen: ReactNode) => (
  <Case
    answers={{
      'GET /v1/me/pouch': pouch,
      'GET /v1/me/stones': collection,
      'POST /v1/me/pouch/stones/:stoneId/open': opened,
    }}
  >
    {screen}
  </Case>
);

/** A stone that opens without a touch, as after a sign-in that it required. */
function OpenedStone() {
  useEffect(() => {
    const retry = { action: 'openStone', params: {} };
    useLoginWall.setState({ phase: 'open', retry });
    useLoginWall.getState().runRetry();
  }, []);
  return <StoneScreen stoneId="dev-stone-walk-1" />;
}

/** Stones to clean, and the minerals inside them. */
export const stones: Record<string, ReactElement> = {
  homeStone: withStones(<StoneScreen stoneId="dev-stone-home" />),
  walkStone: withStones(<StoneScreen stoneId="dev-stone-walk-1" />),
  openedStone: withStones(<OpenedStone />),
  shelves: withStones(<StonesScreen />),
  mineral: withStones(
    <MineralSheet item={{ kind: 'mineral', mineral: mica }} onClose={() => {}} />,
  ),
};
