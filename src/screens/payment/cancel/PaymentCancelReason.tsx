import { observer } from 'mobx-react-lite';
import { RadioChoices } from '@/ui/sheet/RadioChoices';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';
import { useCancelReasons } from './useCancelReasons';

/** Why a trade is to be cancelled. */
export const PaymentCancelReason = observer(function PaymentCancelReason({
  props,
  onCallback,
}: SheetContentProps<'paymentCancelReason'>) {
  const reasons = useCancelReasons(props?.isSeller);
  const choices = reasons.map(({ id, name }) => ({ id, text: name }));
  return <RadioChoices choices={choices} onChoose={onCallback} />;
});
