import { MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { sameId } from '@/foundation/sameId';
import type { StringKey } from '@/foundation/strings';
import { type BannerType, orderLabel, orderState } from '@/foundation/trade/orderStates';
import { isVerifiedVendor } from '@/foundation/trade/vendor';
import type { Order, ProductData, SellerData } from '@/records';

export type BannerInput = {
  type: BannerType;
  productData: Partial<ProductData>;
  /** The order to show, instead of the product's latest one. */
  orderData?: Pick<Order, 'order_number' | 'order_status'>;
  /** The other member of the chat has left the service. */
  isDeactivateUser?: boolean;
  /** The chat is blocked. */
  isBlockedUser?: boolean;
};

export type BannerRules = {
  /** Undefined until the order's state is known. */
  label?: StringKey;
  isRemoved: boolean;
  canOpenProduct: boolean;
  canChangeStatus: boolean;
  /** The banner's button. `cannotPay` looks disabled and shows a toast with the reason. */
  button?: 'order' | 'pay' | 'cannotPay';
  orderNumber: string;
};

/** What the banner of a trade shows and allows. */
export function bannerRules(
  { type, productData, orderData, isDeactivateUser, isBlockedUser }: BannerInput,
  seller: Pick<SellerData, 'vendor'> | undefined,
  userId: number | undefined,
): BannerRules {
  const { is_deleted, user, price = 0, status, stock = 0 } = productData;
  const order = orderData ?? productData.order;
  const orderNumber = order?.order_number ?? '';
  const isOpen = Boolean(orderState(order).isOpen);
  const isOwn = sameId(user?.id, userId);
  const isCutOff = Boolean(isDeactivateUser || isBlockedUser);
  const showsOrder = orderNumber !== '' && (isOwn || isOpen || stock <= 0);
  // Buyers still need access to their order. The number is only known for the user's own orders.
  const isRemoved = Boolean(is_deleted) || (!isOwn && isCutOff && !showsOrder);

  const canPay = !isOpen && stock > 0 && price >= MIN_SAFE_PAYMENT_PRICE;
  const payment = canPay ? 'pay' : 'cannotPay';
  const hasLabel = type !== 'paymentOption' && (type !== 'order' || order !== undefined);
  const label = hasLabel ? orderLabel(order, type, status) : undefined;
  const hasButton = type === 'chat' && !isRemoved && (!isOwn || showsOrder);
  return {
    label: isRemoved ? 'deleted' : label,
    isRemoved,
    canOpenProduct: !isRemoved && (type === 'chat' || type === 'order'),
    canChangeStatus: isOwn && !isCutOff && !isRemoved && !isOpen && !isVerifiedVendor(seller),
    button: hasButton ? (showsOrder ? 'order' : payment) : undefined,
    orderNumber,
  };
}
