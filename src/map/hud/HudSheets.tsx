import { useIsFocused } from 'expo-router';
import { useEffect } from 'react';
import { useStarterKitStore } from '@/api/stores/starterKitStore';
import { useWalkTask } from '@/api/stores/walkTaskStore';
import { NewbieWeekSheet } from '@/guidance/NewbieWeekSheet';
import { StarterKitSheet } from '@/guidance/StarterKitSheet';
import { useShownNewbieWeek } from '@/guidance/useShownNewbieWeek';
import { useReplaceWalkTask } from '@/walks/useReplaceWalkTask';
import { WalkTaskSheet } from '@/walks/WalkTaskSheet';
import { useMapPoints } from '../explore/mapPointsStore';
import { closeHudSheet, useHudSheet } from './hudSheetStore';
import { goToKitItem } from './kitStepActions';

/** What the plates of the first goals, the first week and the walk task open. Who leaves the map has closed it. */
export function HudSheets() {
  const open = useHudSheet((sheets) => sheets.open);
  const kit = useStarterKitStore((state) => state.kit);
  const week = useShownNewbieWeek();
  const inView = useIsFocused();
  useEffect(() => (inView ? closeHudSheet : undefined), [inView]);
  return (
    <>
      {kit && (
        <StarterKitSheet
          visible={open === 'kit' && kit.status === 'open'}
          kit={kit}
          onClose={closeHudSheet}
          onDo={(id) => {
            const item = kit.items.find((each) => each.id === id);
            if (item) goToKitItem(item);
          }}
        />
      )}
      {week && <NewbieWeekSheet visible={open === 'week'} week={week} onClose={closeHudSheet} />}
      <TaskSheet visible={open === 'task'} />
    </>
  );
}

function TaskSheet({ visible }: { visible: boolean }) {
  const task = useWalkTask();
  const offline = useMapPoints(({ networkDown }) => networkDown);
  const { replace, forgetFailure, ...swap } = useReplaceWalkTask();
  if (!task) return null;
  return (
    <WalkTaskSheet
      {...swap}
      {...{ visible, task, offline }}
      onReplace={replace}
      onClose={() => {
        forgetFailure();
        closeHudSheet();
      }}
    />
  );
}
