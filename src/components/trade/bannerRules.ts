import { MIN_SAFE_PAYMENT_PRICE } from '@/foundation/config';
import { sameId } from '@/foundation/sameId';
import type { StringKey } from '@/foundation/strings';
import { type BannerType, orderLabel, orderState } from '@/foundation/trade/orderStates';
import { isVerifiedVendor } from '@/foundation/trade/vendor';
import type { Order, ProductData, SellerData } from '@/records';

export type BannerInput = {
  type: BannerType;
  productData: Partial<ProductData>;
  /** Labels the banner in place of the product's own latest order. */
  orderData?: Pick<Order, 'order_number' | 'order_status'>;
  /** The other side of the chat has left the service. */
  isDeactivateUser?: boolean;
  /** Nobody can write in the chat. */
  isBlockedUser?: boolean;
};

export type BannerRules = {
  /** None before it is known what has become of the order. */
  label?: StringKey;
  isRemoved: boolean;
  canOpenProduct: boolean;
  canChangeStatus: boolean;
  /** What the button of a chat's banner does; `cannotPay` says why. */
  button?: 'order' | 'pay' | 'cannotPay';
  orderNumber: string;
};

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
  // Whoever has bought it still needs the way to their order. Of the orders of others nobody knows a number.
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
