import type { WalkTask } from '@/contract/walks';
import { i18n } from '@/i18n/i18n';
import { walkTaskCounter, walkTaskIcon, walkTaskWords } from './walkTaskTexts';

const t = i18n.getFixedT('en');

test.each<[task: object, icon: string | null, words: string, counter: string]>([
  [{ kind: 'scan', unit: 'points' }, 'scan-circle-outline', 'Scan 3 points', '1/3'],
  [
    { kind: 'walk', unit: 'km', progress: 0.84 },
    'footsteps',
    'Walk 3 km with the instrument on',
    '0.8/3',
  ],
  [
    { kind: 'weather', unit: 'points', reason: 'frost' },
    'snow',
    'Scan 3 points that woke up after rain or frost',
    '1/3',
  ],
  [{ kind: 'photo', unit: 'photos' }, null, 'Walk task', '1/3'],
  [{ kind: 'constructor', unit: '' }, null, 'Walk task', '1/3'],
])('formats %j, even if its kind is unknown', (rest, icon, words, counter) => {
  const task = { progress: 1, target: 3, reason: null, ...rest } as WalkTask;
  expect([walkTaskIcon(task), walkTaskWords(t, task, 'en'), walkTaskCounter(task, 'en')]).toEqual([
    icon,
    words,
    counter,
  ]);
});
