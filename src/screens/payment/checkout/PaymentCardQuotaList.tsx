import { observer } from 'mobx-react-lite';
import { ChoiceRows } from '@/components/sheet/ChoiceRows';
import type { SheetContentProps } from '@/components/sheet/sheetContents';
import { useStore } from '@/stores/root';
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
