import { observer } from 'mobx-react-lite';
import { useStore } from '@/stores/root';
import { ChoiceRows } from '@/ui/sheet/ChoiceRows';
import type { SheetContentProps } from '@/ui/sheet/sheetContents';
import { IconBank } from './IconBank';

/** The banks that accounts may be held at, or those that give virtual accounts. */
export const PaymentBankList = observer(function PaymentBankList({
  props,
  onCallback,
}: SheetContentProps<'paymentBankList'>) {
  const { DataStore } = useStore();
  const { paymentBankList, paymentVirtualBankList } = DataStore;
  return (
    <ChoiceRows
      items={props?.isVirtualBankList ? paymentVirtualBankList : paymentBankList}
      icon={({ code }) => <IconBank bankCode={code} style={{ marginRight: 4 }} />}
      onChoose={onCallback}
    />
  );
});
