import { observer } from 'mobx-react-lite';
import { strings } from '@/foundation/strings';
import type { SportType } from '@/records';
import { useStore } from '@/stores/root';
import { ChipChoice } from '@/ui/form/ChipChoice';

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
