import type {
  BankAccountBody,
  BankAccountRecord,
  CodeName,
  CursorPage,
  DeliveryAddressBody,
  DeliveryAddressRecord,
  Order,
  OrderRequest,
  PlacedOrder,
  PurchaseLine,
  PurchaseQuote,
  Review,
  ReviewBody,
  TempOrder,
} from '@/records';
import { get, type Id, post, postIdempotent, put, remove, removeAndRead } from './endpoint';
import * as paths from './paths';

type ByUser = [userId: Id];
type ByOrder = [orderNumber: Id];
type ByAccount = [bankAccountId: Id];
type ByAddress = [userId: Id, addressId: Id];
type ByReview = [reviewId: Id];
type OrderStep = { payment_id: string };

// Ways to pay.

export const getPaymentsPaymentMethods = get<CursorPage<CodeName>>(
  paths.API_PATH_PAYMENTS_PAYMENT_METHODS,
);
export const getPaymentsCards = get<CursorPage<CodeName>>(paths.API_PATH_PAYMENTS_CARDS);
export const getPaymentsCardQuotas = get<{ results: { quotas: number[] } }>(
  paths.API_PATH_PAYMENTS_CARD_QUOTAS,
);
export const getPaymentsBanks = get<CursorPage<CodeName>>(paths.API_PATH_PAYMENTS_BANKS);

// Accounts and addresses of the user.

export const getPaymentsBankAccounts = get<CursorPage<BankAccountRecord>>(
  paths.API_PATH_PAYMENTS_BANK_ACCOUNTS,
);
export const postPaymentsBankAccounts = post<BankAccountBody, CursorPage<BankAccountRecord>>(
  paths.API_PATH_PAYMENTS_BANK_ACCOUNTS,
);
export const putPaymentsBankAccountsBankaccountid = put<
  BankAccountBody,
  CursorPage<BankAccountRecord>,
  ByAccount
>(paths.API_PATH_PAYMENTS_BANK_ACCOUNTS_BANKACCOUNTID);
export const deletePaymentsBankAccountsBankaccountid = removeAndRead<
  CursorPage<BankAccountRecord>,
  ByAccount
>(paths.API_PATH_PAYMENTS_BANK_ACCOUNTS_BANKACCOUNTID);
export const postPaymentsBankAccountsBankaccountidDefault = postIdempotent<ByAccount>(
  paths.API_PATH_PAYMENTS_BANK_ACCOUNTS_BANKACCOUNTID_DEFAULT,
);
export const getAccountsUsersUseridDeliveryAddress = get<CursorPage<DeliveryAddressRecord>, ByUser>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS,
);
export const postAccountsUsersUseridDeliveryAddress = post<
  DeliveryAddressBody,
  DeliveryAddressRecord,
  ByUser
>(paths.API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS);
export const getAccountsUsersUseridDeliveryAddressAddressid = get<unknown, ByAddress>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS_ADDRESSID,
);
export const putAccountsUsersUseridDeliveryAddressAddressid = put<
  DeliveryAddressBody,
  DeliveryAddressRecord,
  ByAddress
>(paths.API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS_ADDRESSID);
export const deleteAccountsUsersUseridDeliveryAddressAddressid = remove<ByAddress>(
  paths.API_PATH_ACCOUNTS_USERS_USERID_DELIVERY_ADDRESS_ADDRESSID,
);

// Orders.

export const postPaymentstempOrders = post<{ products: PurchaseLine[] }, TempOrder>(
  paths.API_PATH_PAYMENTS_TEMP_ORDERS,
);
export const getPaymentsTempPurchaseAmount = get<unknown>(
  paths.API_PATH_PAYMENTS_TEMP_PURCHASE_AMOUNT,
);
export const postPaymentsTempPurchaseAmount = post<
  { products: PurchaseLine[]; delivery_method: 0 | 1 },
  PurchaseQuote
>(paths.API_PATH_PAYMENTS_TEMP_PURCHASE_AMOUNT);
export const postPaymentsOrders = post<OrderRequest, PlacedOrder>(paths.API_PATH_PAYMENTS_ORDERS);
export const getPaymentsOrdersOrdernumber = get<Order, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER,
);
export const postPaymentsOrdersOrdernumberApprove = post<OrderStep, unknown, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_APPROVE,
);
export const postPaymentsOrdersOrdernumberConfirm = post<OrderStep, unknown, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CONFIRM,
);
export const postPaymentsOrdersOrdernumberCancelRequest = post<
  OrderStep & { cancel_reason_id: number; cancel_reason_text: string },
  unknown,
  ByOrder
>(paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_REQUEST);
export const postPaymentsOrdersOrdernumberCancelAccept = post<OrderStep, unknown, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_ACCEPT,
);
export const postPaymentsOrdersOrdernumberCancelReject = post<OrderStep, unknown, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_CANCEL_REJECT,
);
export const putPaymentsOrdersOrdernumberDeliveryAddress = put<
  { delivery_address_id: number },
  unknown,
  ByOrder
>(paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_DELIVERY_ADDRESS);
export const getPaymentsOrdersOrdernumberReviewAsReviewer = get<Review, ByOrder>(
  paths.API_PATH_PAYMENTS_ORDERS_ORDERNUMBER_REVIEW_AS_REVIEWER,
);

// Reviews.

export const postReviews = post<ReviewBody, Review>(paths.API_PATH_REVIEWS);
export const getReviewsReviewid = get<Review, ByReview>(paths.API_PATH_REVIEWS_REVIEWID);
export const putReviewsReviewid = put<ReviewBody, Review, ByReview>(
  paths.API_PATH_REVIEWS_REVIEWID,
);
