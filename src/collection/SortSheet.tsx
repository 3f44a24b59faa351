import { useTranslation } from 'react-i18next';
import { SPECIES_SORTS, type SpeciesSort } from '@/cardScreen/cardVM';
import { ChoiceSheet } from '@/foundation/ui/ChoiceSheet';

type Props = {
  visible: boolean;
  value: SpeciesSort;
  onSelect: (value: SpeciesSort) => void;
  onClose: () => void;
};

/** Lets the player choose the order of the creatures. */
export function SortSheet(props: Props) {
  const { t } = useTranslation();
  return (
    <ChoiceSheet
      {...props}
      title={t('collection.sort.title')}
      logName="sort-sheet"
      options={SPECIES_SORTS.map((value) => ({ value, label: t(`collection.sort.${value}`) }))}
    />
  );
}
