import { strings } from '@/foundation/strings';
import { orderState, tradeStatusNames } from '@/foundation/trade/orderStates';
import type { ProductData, TradeStatus } from '@/records';
import { OptionSheet } from '@/ui/sheet/OptionSheet';

type BottomSheetTradeStatusProps = {
  /** A chat knows the product's state by its order alone. */
  type?: 'productDetail' | 'chat';
  productData?: Partial<ProductData>;
  /** Gets a status that isn't the product's own. */
  onCallback?: (status: TradeStatus) => void;
  /** The sheet has closed, whatever closed it. */
  onDismiss?: () => void;
  isAutoRouteChangeClose?: boolean;
};

/** Asks the seller how the trade stands. */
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
