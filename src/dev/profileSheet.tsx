import { useState } from 'react';
import { QueryProvider } from '@/api/QueryProvider';
import { queryClient } from '@/api/queryClient';
import { applyScannerState } from '@/api/stores/scannerStore';
import type { MeAnswer } from '@/contract/account';
import type { GameNameOptionsAnswer, WalkCallSettings } from '@/contract/profile';
import { GameNameSheet } from '@/profile/GameNameSheet';
import { LanguageSheet } from '@/profile/LanguageSheet';
import { ProfileScreen } from '@/profile/ProfileScreen';
import { WalkCallHourSheet } from '@/profile/WalkCallHourSheet';
import { useSession } from '@/session/sessionStore';
import { useSample } from './samples';
import { sampleBadges, sampleLooks } from './wardrobeSamples';

const me: MeAnswer = {
  user: {
    id: 'a1b2c3d4e5f6',
    email: 'maria.konstantinova-long@example.com',
    displayName: null,
    gameName: {
      ru: 'Странствующий папоротник',
      en: 'Inquisitive Archaeopteryx',
      adj: 'inquisitive',
      noun: 'archaeopteryx',
      chosen: false,
      renamedNotice: false,
    },
    guest: false,
    guestDemoEnded: false,
  },
  admin: { scanRangeRadiusM: 5000 },
  progress: {
    collection: {
      totals: { cards: 1284 },
      sites: { total: 10_482 },
      samples: 23_961,
      firstFound: 1047,
    },
  },
};

const names: GameNameOptionsAnswer = {
  options: [
    { adj: 'quiet', noun: 'trilobite', ru: 'Тихий Трилобит', en: 'Quiet Trilobite' },
    { adj: 'stubborn', noun: 'nautilus', ru: 'Упрямый Наутилус', en: 'Stubborn Nautilus' },
    {
      adj: 'inquisitive',
      noun: 'archaeopteryx',
      ru: 'Странствующий папоротник',
      en: 'Inquisitive Archaeopteryx',
    },
  ],
};

const call: WalkCallSettings = {
  available: true,
  enabled: true,
  hour: null,
  defaultHour: 17,
  minHour: 8,
  maxHour: 21,
  asked: true,
};

const nothing = () => {};

const samples = {
  account: () => <ProfileScreen />,
  guest: () => <ProfileScreen />,
  name: () => (
    <GameNameSheet
      visible
      currentName="Inquisitive Archaeopteryx"
      onChosen={nothing}
      onClose={nothing}
    />
  ),
  language: () => <LanguageSheet visible onClose={nothing} />,
  hour: () => (
    <WalkCallHourSheet
      visible
      hour={17}
      minHour={8}
      maxHour={21}
      onSelect={nothing}
      onClose={nothing}
    />
  ),
};
type Sample = keyof typeof samples;
const sampleNames = Object.keys(samples) as Sample[];

/** The profile and what it opens, with the longest names and figures: `?sample=guest`. */
export function ProfileSheet() {
  const [shown] = useSample(sampleNames);
  return (
    <QueryProvider>
      <Known key={shown} name={shown} />
    </QueryProvider>
  );
}

function Known({ name }: { name: Sample }) {
  useState(() => {
    useSession.setState({ accountKind: name === 'guest' ? 'guest' : 'account', accessToken: null });
    for (const lang of ['ru', 'en']) queryClient.setQueryData(['me', lang], me);
    queryClient.setQueryData(['gameNameOptions', 0], names);
    queryClient.setQueryData(['walk-call'], call);
    queryClient.setQueryData(['badges'], { badges: sampleBadges });
    applyScannerState(
      {
        level: 12,
        totalXp: 10_400,
        levelStartXp: 10_000,
        nextLevelXp: 12_000,
        xpToNext: 1600,
        viewRadiusM: 300,
        nextUnlocks: [
          { level: 13, kind: 'VIEW_RADIUS', viewRadiusM: 350 },
          { level: 13, kind: 'LOOK', place: 'body', name: 'Amber' },
        ],
        deviceLook: sampleLooks.deviceLook,
        nextLook: null,
      },
      0,
    );
  });
  return samples[name]();
}
