import { licenseLabel } from '@/cards/licenseLabel';
import type { PlaceSources } from '@/contract/card';
import type { KeySuffix } from '@/i18n/textKeys';
import type { Translate } from '@/i18n/translate';

/** The source of one of a place's readings. */
export type CardSourceRow = {
  key: string;
  label: string;
  value: string;
  url: string | null;
  /** Screen reader label for a row that is a link. */
  a11yLabel: string;
};

type Candidate = {
  key: KeySuffix<'attribution.field'>;
  name: string | null | undefined;
  license: string | null | undefined;
  url: string | null | undefined;
  extra?: string | null;
};

/** Leaves out sources without a name. */
export function sourceRows(
  t: Translate,
  sources: PlaceSources | null,
  paleoModel: string | null,
): CardSourceRow[] {
  const { placeName, geology, paleo } = sources ?? {};
  const pair = (a: string, b: string | null | undefined) =>
    b ? t('attribution.pair', { a, b }) : a;
  const dataset = geology?.datasetName?.trim() || geology?.source?.trim();
  const candidates: Candidate[] = [
    {
      key: 'placeName',
      name: placeName?.source,
      license: placeName?.license,
      url: placeName?.url || placeName?.licenseUrl,
    },
    {
      key: 'geology',
      name: geology?.title ? pair(geology.title, dataset) : dataset,
      license: geology?.license,
      url: geology?.licenseUrl,
    },
    {
      key: 'paleo',
      name: paleo?.sourceShort,
      license: paleo?.license,
      url: paleo?.licenseUrl,
      extra: paleoModel,
    },
  ];
  return candidates.flatMap(({ key, name, license, url, extra }) => {
    const source = name?.trim();
    if (!source) return [];
    const licence = licenseLabel(license);
    return {
      key,
      label: t(`attribution.field.${key}`),
      value: pair(pair(source, licence), extra),
      url: url || null,
      a11yLabel: t('dataSources.linkA11y', { name: licence ?? source }),
    };
  });
}
