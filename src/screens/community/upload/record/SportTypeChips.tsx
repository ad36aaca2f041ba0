import { observer } from 'mobx-react-lite';
import { ChipChoice } from '@/components/filter/ChipChoice';
import { strings } from '@/foundation/strings';
import type { SportType } from '@/records';
import { useStore } from '@/stores/root';

type SportTypeChipsProps = { chosen?: SportType; onChoose: (sportType: SportType) => void };

/** Selects the record's sport. */
export const SportTypeChips = observer(function SportTypeChips({
  chosen,
  onChoose,
}: SportTypeChipsProps) {
  return (
    <ChipChoice
      label={strings.category}
      items={useStore().DataStore.sportTypeList}
      chosenId={chosen?.id}
      onChoose={onChoose}
    />
  );
});
