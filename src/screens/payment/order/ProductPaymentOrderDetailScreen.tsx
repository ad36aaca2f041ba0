import { observer } from 'mobx-react-lite';
import { useState } from 'react';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { useBankAccounts } from '@/components/trade/useBankAccounts';
import {
  SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
  SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL,
  SCREEN_PROFILE,
  SCREEN_REVIEW_DETAIL,
  SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT,
  SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT,
} from '@/foundation/routes';
import { strings } from '@/foundation/strings';
import { type OrderAction, orderRole } from '@/foundation/trade/orderStates';
import { useEvent } from '@/foundation/useEvent';
import { openAccountForm } from '@/navigation/accountForm';
import { push } from '@/navigation/moves';
import { useScreenParams } from '@/navigation/screenParams';
import { useFlowEnd } from '@/navigation/useFlowEnd';
import { useLeaveThis } from '@/navigation/useLeaveThis';
import { useParamsOnce } from '@/navigation/useParamsOnce';
import { useStore } from '@/stores/root';
import { Alert } from '@/ui/alert/Alert';
import { BackButton } from '@/ui/basic/BackButton';
import { RecordPlaceholder } from '@/ui/page/RecordPlaceholder';
import { ScrolledPage } from '@/ui/page/ScrolledPage';
import { useToast } from '@/ui/toast/ToastMessage';
import { useCopyAccount } from '../useCopyAccount';
import { type OrderHandlers, OrderView } from './OrderView';
import { reportCancellation, reportRevenue } from './reportOrder';
import { useOrder } from './useOrder';
import { useOrderStep } from './useOrderStep';

type Question = 'sellApprove' | 'registerBankAccountReceiveMoney' | 'buyConfirm';

/** An order's page, which shows buyer and seller the next step and lets them take it. */
export const ProductPaymentOrderDetailScreen = observer(function ProductPaymentOrderDetailScreen() {
  const [params] = useScreenParams(SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL);
  // A chat that returns here doesn't know of the purchase's screens, which are still open below.
  const [{ orderNumber = '', productData, popToStep = -1 }] = useState(params);
  const { AuthStore } = useStore();
  const user = AuthStore.userInfo;
  const toast = useToast();
  const copyAccount = useCopyAccount();
  const leaveThis = useLeaveThis();
  const leaveOrder = useEvent(() => leaveThis(popToStep));
  const { order, product, hasFailed, load, refetch } = useOrder(
    orderNumber,
    productData,
    leaveOrder,
  );
  const [question, setQuestion] = useState<Question>();
  useFlowEnd(popToStep, leaveOrder);

  const { take, isTaking } = useOrderStep({
    order,
    refetch,
    leave: leaveOrder,
    onDone: (step, done) => {
      if (step === 'confirm') reportRevenue(done, product, user);
      if (step === 'acceptCancel') {
        reportCancellation('approve_cancel', done, done.cancel?.cancel_reason_text);
      }
    },
  });

  useBankAccounts();

  useParamsOnce(
    SCREEN_PRODUCT_PAYMENT_ORDER_DETAIL,
    ['isApprove'],
    ({ isApprove }) => isApprove && take('approve'),
    order !== undefined,
  );

  const isSeller = order && orderRole(order, user?.id) === 'seller';
  const partner = isSeller ? order.buyer : order?.seller;
  const hasSettlementAccount = Boolean(order?.settlement?.settlement_bank_account_number);

  const openReview = () => {
    if (!order?.review && !order?.review_status) {
      toast.show('productWriteReviewDisabled');
      return;
    }
    // The product itself may have failed to load.
    const reviewed = { ...order.products[0], ...product, user: order.seller };
    push(SCREEN_REVIEW_DETAIL, {
      isMyReview: true,
      productData: reviewed,
      reviewData: order.review ?? { reviewee: partner },
      orderNumber: order.order_number,
    });
  };
  const actions: Record<OrderAction, () => void> = {
    copyAccount: () => copyAccount(order?.purchase?.vbank_account_number),
    approve: () => setQuestion('sellApprove'),
    confirm: () => setQuestion('buyConfirm'),
    acceptCancel: () => take('acceptCancel'),
    registerRefundAccount: () => openAccountForm(user),
    writeReview: openReview,
    viewReview: openReview,
  };
  const answers: Record<Question, () => void> = {
    sellApprove: () => {
      if (hasSettlementAccount) take('approve');
      else setQuestion('registerBankAccountReceiveMoney');
    },
    registerBankAccountReceiveMoney: () =>
      openAccountForm(user, { isAddBankAccountAndSellApprove: true }),
    buyConfirm: () => take('confirm'),
  };
  const handlers: OrderHandlers = {
    leave: leaveOrder,
    press: (action) => actions[action](),
    rejectCancel: () => take('rejectCancel'),
    cancel: () =>
      push(SCREEN_PRODUCT_PAYMENT_PURCHASE_CANCEL, {
        isSeller: Boolean(isSeller),
        orderData: order ?? {},
        popToStep: popToStep > -1 ? popToStep + 1 : undefined,
      }),
    openAccount: () => {
      if (isSeller ? hasSettlementAccount : order?.refund) {
        push(SCREEN_SETTING_BANK_ACCOUNT_MANAGEMENT, { isSelectDefaultBankAccount: true });
      } else openAccountForm(user);
    },
    openPartner: () => push(SCREEN_PROFILE, { profileId: partner?.id ?? -1 }),
    changeAddress: () =>
      push(SCREEN_SETTING_DELIVERY_ADDRESS_MANAGEMENT, {
        isSelectDefaultDeliveryAddress: true,
        orderNumber,
        deliveryAddress: order?.delivery_address,
      }),
  };

  return (
    <>
      {order ? (
        <OrderView
          order={order}
          product={product}
          userId={user?.id}
          handlers={handlers}
          isBusy={isTaking}
        />
      ) : (
        <ScrolledPage
          back={<BackButton onPress={leaveOrder} />}
          title={strings.order_detail}
          head={product && <ProductBanner type="order" productData={product} />}
        >
          <RecordPlaceholder hasFailed={hasFailed} onRetry={load} />
        </ScrolledPage>
      )}
      {question && (
        <Alert
          alertType={question}
          props={{ nickname: order?.buyer?.nickname }}
          isShowBtnCancel={question !== 'registerBankAccountReceiveMoney'}
          onRequestClose={() => setQuestion(undefined)}
          onCallback={(answer) => {
            setQuestion(undefined);
            if (answer === 1) answers[question]();
          }}
        />
      )}
    </>
  );
});
