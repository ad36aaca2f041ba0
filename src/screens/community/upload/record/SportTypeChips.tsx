import { observer } from 'mobx-react-lite';
import type { SportType } from '@/api/types';
import { ChipChoice } from '@/components/form/ChipChoice';
import { strings } from '@/foundation/strings';
import { useStore } from '@/stores/root';

type SportTypeChipsProps = { chosen?: SportType; onChoose: (sportType: SportType) => void };

/** What was done outside. */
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
