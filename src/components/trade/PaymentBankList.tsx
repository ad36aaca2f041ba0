import { observer } from 'mobx-react-lite';
import type { CodeName } from '@/records';
import { useStore } from '@/stores/root';
import { ChoiceSheet } from '@/ui/sheet/ChoiceSheet';
import { IconBank } from './IconBank';

type PaymentBankListProps = {
  isVirtualBankList?: boolean;
  onChoose: (bank: CodeName) => void;
  onDismiss: () => void;
};

/** The banks for members' accounts, or those that issue virtual accounts. */
export const PaymentBankList = observer(function PaymentBankList({
  isVirtualBankList,
  ...sheetProps
}: PaymentBankListProps) {
  const { DataStore } = useStore();
  const { paymentBankList, paymentVirtualBankList } = DataStore;
  return (
    <ChoiceSheet
      {...sheetProps}
      items={isVirtualBankList ? paymentVirtualBankList : paymentBankList}
      icon={({ code }) => <IconBank bankCode={code} style={{ marginRight: 4 }} />}
    />
  );
});
