import type { ScanPreviewAnswer } from '@/contract/mapPoints';
import { testCreature, testPaleo, testPoint, testPreview } from '@/points/testPoint';
import { pointMoreFromMap, pointMoreFromPreview, pointMoreMayHaveData } from './pointMore';

type Geology = ScanPreviewAnswer['geology'];
const found = (unit: Partial<Geology['unit']>, attribution = {}): Geology => ({
  status: 'found',
  unit: { formationName: null, nameKind: 'UNIT', name: 'J3 limestone', ...unit },
  attribution: { datasetName: 'Macrostrat', source: 'macrostrat', ...attribution },
});
const pool = (source: string, status = 'ok') => ({ status, dataset: { source } });
const none = { status: 'none' };

it.each<[string, Geology, ScanPreviewAnswer['pool'], string | null, string[]]>([
  ['a named formation', found({ formationName: ' Morrison ' }), none, 'Morrison', ['Macrostrat']],
  [
    'a unit that is a formation',
    found({ nameKind: 'FORMATION', name: 'Morrison', formationName: ' ' }),
    none,
    'Morrison',
    ['Macrostrat'],
  ],
  ['a unit of another kind', found({}), none, null, ['Macrostrat']],
  ['two sources', found({}), pool('PBDB'), null, ['Macrostrat', 'PBDB']],
  ['one source in two spellings', found({}), pool(' MACROSTRAT'), null, ['Macrostrat']],
  [
    'a source without a data set',
    found({}, { datasetName: null }),
    pool('PBDB', 'empty'),
    null,
    ['macrostrat', 'PBDB'],
  ],
  ['a data set without a name', found({}, { datasetName: ' ' }), none, null, []],
  ['nothing found', none, pool('PBDB', 'unavailable'), null, []],
])('extracts from the preview: %s', (_name, geology, livesHere, formation, sources) => {
  const answer = { geology, pool: livesHere, coverage: null };
  expect(pointMoreFromPreview(answer)).toEqual({ formation, sources });
});

it('extracts nothing before the response arrives', () => {
  expect(pointMoreFromPreview(undefined)).toEqual({ formation: null, sources: [] });
});

const next = (taxonName: string) => testPreview({ next: testCreature(taxonName) });
const drift = { distanceM: 3e5, direction: 'N', deepTime: false, extrapolated: false } as const;

it.each([
  ['geology', {}, true],
  ['a Latin name', { paleo: null, preview: next(' Phacops ') }, true],
  ['a blank name', { paleo: null, preview: next(' ') }, false],
  ['a drift', { paleo: testPaleo({ hasGeology: false, drift }) }, true],
  ['nothing', { paleo: null }, false],
])('offers more details for a point with %s', (_name, rest, expected) => {
  expect(pointMoreMayHaveData(testPoint('a', rest))).toBe(expected);
});

it('takes the name and the drift from the point itself', () => {
  const point = testPoint('a', { paleo: testPaleo({ drift }), preview: next(' Phacops ') });
  expect(pointMoreFromMap(point)).toMatchObject({ latin: 'Phacops', drift: { distanceKm: 300 } });
});
