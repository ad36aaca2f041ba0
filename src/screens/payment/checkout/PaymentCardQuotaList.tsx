import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';
import { monthsText } from './purchase';

type PaymentCardQuotaListProps = {
  selected: number;
  onChoose: (months: number) => void;
  onDismiss: () => void;
};

/** The number of monthly instalments of a card payment. */
export const PaymentCardQuotaList = observer(function PaymentCardQuotaList({
  selected,
  onChoose,
  onDismiss,
}: PaymentCardQuotaListProps) {
  const { DataStore } = useStore();
  const { paymentCardQuotaList, paymentCardQuotaFreeList } = DataStore;
  const rows = paymentCardQuotaList.map((months) => ({
    months,
    name: monthsText(months, paymentCardQuotaFreeList.includes(months)),
  }));
  return (
    <ChoiceSheet
      items={rows}
      isChosen={({ months }) => months === selected}
      onChoose={({ months }) => onChoose(months)}
      onDismiss={onDismiss}
    />
  );
});
