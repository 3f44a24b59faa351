import { useState } from 'react';
import type { MeAnswer } from '@/contract/account';
import type { GameNameOption, WalkCallSettings } from '@/contract/profile';
import { useLang } from '@/i18n/localeStore';
import { GameNameSheet } from '@/profile/GameNameSheet';
import { LanguageSheet } from '@/profile/LanguageSheet';
import { ProfileScreen } from '@/profile/ProfileScreen';
import { WalkCallHourSheet } from '@/profile/WalkCallHourSheet';
import { Case } from '../Case';
import { endlessAnswer } from '../cases/answers';
import { caseBadges } from '../cases/badgeCases';
import { DEV_FIRST_FINDER_PROFILE } from '../cases/firstFinderCases';
import {
  type DevGameNameCase,
  devChooseGameName,
  devGameNameOf,
  devGameNameOptions,
  isDevGameNameCase,
  isDevGameNameSheetCase,
} from '../cases/gameNameCases';
import { caseMe } from '../cases/meCase';
import { devScanner } from '../cases/scannerCase';
import { usePressed } from '../usePressed';

type ProfileCaseNames = {
  gameNameCase?: string;
  firstFinderCase?: string;
  player?: 'guest';
  /** The sheet that is open. */
  sheet?: 'language' | 'hour';
};

const walkCall: WalkCallSettings = {
  available: true,
  enabled: true,
  hour: null,
  defaultHour: 17,
  minHour: 8,
  maxHour: 21,
  asked: true,
};

/** A player with a long name, and the longest texts everywhere else. */
function longMe(): Partial<MeAnswer> {
  const { user } = caseMe();
  return {
    user: { ...user, email: 'maria.konstantinova-long@example.com' },
    admin: { scanRangeRadiusM: 5000 },
    scanner: devScanner({
      level: 12,
      nextUnlocks: [
        { level: 13, kind: 'VIEW_RADIUS', viewRadiusM: 1350 },
        { level: 13, kind: 'LOOK', place: 'body', name: 'Amber' },
      ],
    }),
    progress: {
      collection: {
        totals: { cards: 1284 },
        sites: { total: 10_482 },
        samples: 23_961,
        firstFound: 1047,
      },
    },
  };
}

function meOf(name: DevGameNameCase, { firstFinderCase, player }: ProfileCaseNames): MeAnswer {
  const me = caseMe(name === 'long' ? longMe() : {});
  const { collection } = me.progress;
  const { [firstFinderCase ?? '']: firstFound = collection.firstFound } = DEV_FIRST_FINDER_PROFILE;
  return {
    ...me,
    user: { ...me.user, guest: player === 'guest', gameName: devGameNameOf(name) ?? null },
    progress: { collection: { ...collection, firstFound } },
  };
}

/** These cases show what follows the choice of a name. */
const choosing: readonly DevGameNameCase[] = ['sheetSaving', 'sheetSaveError'];

const nothing = () => {};

/** The profile and its sheets. */
export function ProfileCase(names: ProfileCaseNames) {
  const { gameNameCase, player, sheet } = names;
  const [isOpen, setOpen] = useState(isDevGameNameSheetCase(gameNameCase));
  const name = isDevGameNameCase(gameNameCase) ? gameNameCase : 'normal';
  const gameName = devGameNameOf(name);
  const lang = useLang();
  const [chosen, setChosen] = useState<GameNameOption>();
  usePressed(chosen?.[lang] ?? null);
  const close = () => setOpen(false);
  return (
    <Case
      player={player}
      me={meOf(name, names)}
      answers={{
        ...(gameName === undefined && { 'GET /v1/me': endlessAnswer }),
        'GET /v1/me/game-name/options': async () => {
          const answer = await devGameNameOptions(name);
          // Only the first time, so that "More options" can show names without the error.
          if (choosing.includes(name)) setChosen((first) => first ?? answer.options[0]);
          return answer;
        },
        'POST /v1/me/game-name': (choice) => devChooseGameName(name, choice),
        'GET /v1/badges': { badges: caseBadges },
        'GET /v1/me/walk-call': walkCall,
      }}
    >
      <ProfileScreen />
      <GameNameSheet
        visible={isOpen}
        currentName={gameName?.[lang] ?? ''}
        onChosen={close}
        onClose={close}
      />
      <LanguageSheet visible={sheet === 'language'} onClose={nothing} />
      <WalkCallHourSheet
        {...walkCall}
        visible={sheet === 'hour'}
        hour={17}
        onSelect={nothing}
        onClose={nothing}
      />
    </Case>
  );
}
