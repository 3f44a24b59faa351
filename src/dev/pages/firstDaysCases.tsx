import type { ReactNode } from 'react';
import { I18nextProvider } from 'react-i18next';
import { applyScannerProgress } from '@/api/stores/scannerStore';
import { applyStarterKitProgress } from '@/api/stores/starterKitStore';
import { useWalkStore } from '@/api/stores/walkStore';
import { wardrobeLook } from '@/api/testing/records';
import { NewbieWeekScreen } from '@/guidance/NewbieWeekScreen';
import { SignedInScreen } from '@/guidance/SignedInScreen';
import { SignInOfferScreen } from '@/guidance/SignInOfferScreen';
import { StarterKitDoneScreen } from '@/guidance/StarterKitDoneScreen';
import { i18n } from '@/i18n/i18n';
import { useLoginWall } from '@/session/loginWall';
import { useSignInOutcome } from '@/signIn/signInOutcomeStore';
import { WalkSummaryScreen } from '@/walkSummary/WalkSummaryScreen';
import { Case } from '../Case';
import { networkFailure } from '../cases/answers';
import { devKitDone, devSignedIn } from '../cases/kitCases';
import { devNewbieOverride, devNewbieScreen } from '../cases/newbieCases';
import { devWalkSummary } from '../cases/walkCases';

type Props = { name: string };

/** The screen after the first goals: with XP, with a new level, or with neither. */
export function KitDoneCase({ name, newbieCase }: Props & { newbieCase?: string }) {
  const { kit, scanner, xp } = devKitDone(name);
  const reward = { ...kit.reward, ...(xp === 'none' && { xp: 0 }) };
  const up = { gainedXp: reward.xp, levelBefore: scanner.level - 1, unlocked: [], looksGained: [] };
  return (
    <Case
      me={{
        starterKit: { ...kit, reward },
        scanner,
        newbieWeek: devNewbieOverride(newbieCase)?.week ?? null,
      }}
      prepare={() => {
        if (xp === 'level') applyStarterKitProgress({ ...kit, scanner: { ...scanner, ...up } });
      }}
    >
      <StarterKitDoneScreen />
    </Case>
  );
}

/** With the player's finds, or before they have loaded. */
export function SignInOfferCase({ name }: Props) {
  return (
    <Case player="guest" answers={name === 'nocounts' ? { 'GET /v1/me': networkFailure } : {}}>
      <SignInOfferScreen />
    </Case>
  );
}

export function SignedInCase({ name }: Props) {
  const { scanner, merged, pendingAction, from, lookName } = devSignedIn(name);
  const gained = lookName ? [wardrobeLook('dev', { name: lookName, isNew: true })] : [];
  return (
    <Case
      me={{ scanner }}
      prepare={() => {
        const outcome = { merged, fromGuest: true, looksGained: gained, viaNeed: false };
        useSignInOutcome.getState().setOutcome(outcome);
        const retry = pendingAction && { action: pendingAction, params: {} };
        useLoginWall.setState(retry ? { phase: 'merged', retry } : { phase: 'closed', retry });
      }}
    >
      <SignedInScreen from={from} />
    </Case>
  );
}

export function WalkSummaryCase({ name }: Props) {
  const { summary, scanner } = devWalkSummary(name);
  return (
    <Case
      me={{ scanner }}
      answers={{ 'POST /v1/walks/:walkId/seen': () => undefined }}
      prepare={() => useWalkStore.getState().applyFinished(summary)}
    >
      <WalkSummaryScreen />
    </Case>
  );
}

const inLanguage = (lang: string | null, screen: ReactNode) =>
  lang ? (
    <I18nextProvider i18n={i18n.cloneInstance({ lng: lang })}>{screen}</I18nextProvider>
  ) : (
    screen
  );

export function NewbieWeekCase({ name }: Props) {
  const shown = devNewbieScreen(name) ?? devNewbieScreen('weekFull');
  if (!shown) return null;
  const { week, scanner, levelUp, lang } = shown;
  const levelBefore = levelUp?.levelBefore ?? scanner.level;
  return (
    <Case
      me={{ newbieWeek: week, scanner: null }}
      prepare={() => {
        const gained = { gainedXp: 0, unlocked: [], looksGained: [] };
        applyScannerProgress({ ...scanner, ...gained, levelBefore }, { source: 'scan' });
      }}
    >
      {inLanguage(lang, <NewbieWeekScreen />)}
    </Case>
  );
}
