import { useTranslation } from 'react-i18next';
import { View } from 'react-native';
import type { WalkTask } from '@/contract/walks';
import { FitText } from '@/foundation/ui/FitText';
import { Text } from '@/foundation/ui/Text';
import { XpBar } from '@/scanner/XpBar';
import { WalkTaskName } from '@/walks/WalkTaskName';
import { walkTaskCounter, walkTaskFraction, walkTaskWords } from '@/walks/walkTaskTexts';
import { rowStyles } from './rowStyles';

export function TaskRow({ task }: { task: WalkTask }) {
  const { t, i18n } = useTranslation();
  const title = task.done ? t('walkSummary.task.done') : walkTaskWords(t, task, i18n.language);
  const counter = walkTaskCounter(task, i18n.language);
  return (
    <View accessible aria-label={`${title} ${counter}`} style={rowStyles.row}>
      <View style={rowStyles.head}>
        {task.done ? (
          <FitText style={rowStyles.title} slotStyle={rowStyles.grow}>
            {title}
          </FitText>
        ) : (
          <WalkTaskName task={task} style={rowStyles.title} />
        )}
        <Text style={rowStyles.counter}>{counter}</Text>
      </View>
      <XpBar progress={walkTaskFraction(task)} level={0} />
    </View>
  );
}
