/*
 * Offers the store's reasons as radio choices and passes the sheet's callback on to them. As an
 * observer it renders again when the observable list changes.
 */
import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { RadioChoices } from '@/ui/sheet/RadioChoices';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';

/** Why somebody leaves for good. */
export const DeactivateReason = observer(function DeactivateReason({
  onCallback,
}: SheetContentProps<'deactivateReason'>) {
  const reasons = useStore().DataStore.deactivateReasonList;
  const choices = reasons.map(({ id, content }) => ({ id, text: content }));
  return <RadioChoices choices={choices} onChoose={onCallback} />;
});
