import { observer } from 'mobx-react-lite';
import { RadioChoices } from '@/components/sheet/RadioChoices';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { useStore } from '@/stores/root';

/** Why somebody leaves for good. */
export const DeactivateReason = observer(function DeactivateReason({
  onCallback,
}: SheetContentProps<'deactivateReason'>) {
  const reasons = useStore().DataStore.deactivateReasonList;
  const choices = reasons.map(({ id, content }) => ({ id, text: content }));
  return <RadioChoices choices={choices} onChoose={onCallback} />;
});
