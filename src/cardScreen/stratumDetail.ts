import type { AgeRange } from '@/cards/cardAge';
import { intervalName } from '@/cards/intervalNames';
import { rockLabelKey } from '@/cards/rockCatalogue';
import type { Card } from '@/contract/card';
import { capitalized } from '@/i18n/capitalized';
import { optionalLabel } from '@/i18n/optionalLabel';
import type { Translate } from '@/i18n/translate';
import { eraPhrase } from './cardStory';
import { whenValue } from './momentText';
import { epochAge } from './placeVM';
import { fieldRow, type ReadoutTableRow } from './readoutTableRow';

type StratumDetail = {
  name: string;
  interval: string | null;
  story: string;
  age: AgeRange | null;
  rows: ReadoutTableRow[];
};

export function stratumDetail(
  t: Translate,
  { stratum, firstFoundAt }: Card,
  language: string,
): StratumDetail {
  const age = epochAge(stratum?.epoch);
  const code = stratum?.environment;
  const env = optionalLabel(t, code && `environment.${code}`);
  const rock = capitalized(t(rockLabelKey(stratum?.rockKey)));
  const told = { rock, era: eraPhrase(t, age) };
  return {
    name: rock,
    interval: intervalName(t, stratum?.epoch?.label),
    story:
      env && code !== 'UNKNOWN'
        ? t('card.screen.stratumStory', { ...told, env })
        : t('card.screen.stratumStoryNoEnv', told),
    age,
    rows: [
      fieldRow(t, 'lithology', stratum?.rock),
      fieldRow(t, 'environment', env, { glossaryKey: 'environment' }),
      fieldRow(t, 'when', whenValue(firstFoundAt, language, t), { readout: true }),
    ],
  };
}
