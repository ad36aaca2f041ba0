import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { ChoiceRows } from '@/ui/sheet/ChoiceRows';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';
import { monthsText } from './purchase';

/** In how many months a card payment is charged. */
export const PaymentCardQuotaList = observer(function PaymentCardQuotaList({
  props,
  onCallback,
}: SheetContentProps<'paymentCardQuotaList'>) {
  const { DataStore } = useStore();
  const { paymentCardQuotaList, paymentCardQuotaFreeList } = DataStore;
  const rows = paymentCardQuotaList.map((months) => ({
    months,
    name: monthsText(months, paymentCardQuotaFreeList.includes(months)),
  }));
  return (
    <ChoiceRows
      items={rows}
      isChosen={({ months }) => months === props?.selectedPaymentCardQuota}
      onChoose={({ months }) => onCallback(months)}
    />
  );
});
