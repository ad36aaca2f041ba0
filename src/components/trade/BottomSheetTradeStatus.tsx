import { strings } from '@/foundation/strings';
import { orderState, tradeStatusNames } from '@/foundation/trade/orderStates';
import type { ProductData, TradeStatus } from '@/records';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type BottomSheetTradeStatusProps = {
  /** Chats know the product's status only from its order. */
  type?: 'productDetail' | 'chat';
  productData?: Partial<ProductData>;
  /** Called with a status other than the current one. */
  onCallback?: (status: TradeStatus) => void;
  /** The sheet has closed, for whatever reason. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Lets the seller change the trade status. */
export function BottomSheetTradeStatus({
  type = 'productDetail',
  productData,
  onCallback,
  ...sheetProps
}: BottomSheetTradeStatusProps) {
  const current =
    type === 'chat' ? orderState(productData?.order).product : (productData?.status ?? 0);
  return (
    <OptionSheet
      {...sheetProps}
      options={tradeStatusNames.map((name, status) => ({
        text: strings[name],
        isChosen: status === current,
        onPress: status === current ? undefined : () => onCallback?.(status as TradeStatus),
      }))}
    />
  );
}
