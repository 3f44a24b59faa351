import type { ReactElement } from 'react';
import { walkTask } from '@/api/testing/records';
import { WalkTaskSheet } from '@/walks/WalkTaskSheet';
import { Case } from '../Case';

const nothing = () => {};
const plain = { swapping: false, failed: false, offline: false };

const taskSheet = (props: Partial<Parameters<typeof WalkTaskSheet>[0]>) => (
  <Case>
    <WalkTaskSheet
      {...plain}
      visible
      task={walkTask(2)}
      onReplace={nothing}
      onClose={nothing}
      {...props}
    />
  </Case>
);

export const walks: Record<string, ReactElement> = {
  task: taskSheet({}),
  taskFailed: taskSheet({
    failed: true,
    task: walkTask(0, { kind: 'weather', target: 1, reason: 'frost' }),
  }),
  taskOffline: taskSheet({ offline: true }),
  taskDone: taskSheet({ task: walkTask(3) }),
};
