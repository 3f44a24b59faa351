import { useState } from 'react';
import { useLocaleStore } from '@/i18n/localeStore';
import { GameNameSheet } from '@/profile/GameNameSheet';
import { ProfileScreen } from '@/profile/ProfileScreen';
import { Case } from '../Case';
import { endlessAnswer } from '../caseServer';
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

type Names = { gameNameCase?: string; firstFinderCase?: string };

/** The profile, and the sheet to choose another name. */
export function ProfileCase({ gameNameCase, firstFinderCase }: Names) {
  const [isOpen, setOpen] = useState(isDevGameNameSheetCase(gameNameCase));
  const name: DevGameNameCase = isDevGameNameCase(gameNameCase) ? gameNameCase : 'normal';
  const gameName = devGameNameOf(name);
  const lang = useLocaleStore((locale) => locale.lang);
  const { user, progress } = caseMe();
  const firstFound = DEV_FIRST_FINDER_PROFILE[firstFinderCase ?? ''];
  const collection = { ...progress.collection, ...(firstFound !== undefined && { firstFound }) };
  const close = () => setOpen(false);
  return (
    <Case
      me={{ user: { ...user, gameName: gameName ?? null }, progress: { collection } }}
      answers={{
        ...(gameName === undefined && { 'GET /v1/me': endlessAnswer }),
        'GET /v1/me/game-name/options': () => devGameNameOptions(name),
        'POST /v1/me/game-name': (choice) => devChooseGameName(name, choice),
      }}
    >
      <ProfileScreen />
      <GameNameSheet
        visible={isOpen}
        currentName={gameName?.[lang] ?? ''}
        onChosen={close}
        onClose={close}
      />
    </Case>
  );
}
