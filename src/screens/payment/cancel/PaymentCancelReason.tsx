import { observer } from 'mobx-react-lite';
import { RadioChoices } from '@/components/sheet/RadioChoices';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { useCancelReasons } from './useCancelReasons';

/** Why a trade is to be cancelled. */
export const PaymentCancelReason = observer(function PaymentCancelReason({
  props,
  onCallback,
}: SheetContentProps<'paymentCancelReason'>) {
  const reasons = useCancelReasons(props?.isSeller);
  return <RadioChoices texts={reasons.map(({ name }) => name)} onChoose={onCallback} />;
});
