/*
 * Previews the order screen with an order made up in memory. The chosen status and the chosen side
 * are the only state; each render passes both to orderIn, which builds a complete order for
 * OrderView. The actions of the view all lead to one toast, so pressing them leaves the order as
 * it is. Only the app configuration is requested from the store, once after mounting.
 */
import { useEffect, useState } from 'react';
import { ScrollView, View } from 'react-native';
import type { Order, OrderStatus } from '@/api/types';
import { CustomText } from '@/components/basic/CustomText';
import { Pressable } from '@/components/basic/Pressable';
import { useToast } from '@/components/toast/ToastMessage';
import { OrderView } from '@/screens/payment/order/OrderView';
import { initializeStore } from '@/stores/root';

/**
 * These ids name the parties inside the order and also the viewer handed to OrderView, so they
 * must differ for the two sides to be told apart.
 */
const BUYER = 1;
const SELLER = 2;

/**
 * Each entry becomes a radio button, in this order. The type rejects an unknown status but does
 * not report one that is left out.
 */
const states: OrderStatus[] = [
  'pending',
  'ready',
  'paid',
  'approved',
  'confirmed',
  'settle_pending',
  'settle_error',
  'settled',
  'cancel_requested',
  'cancelled',
  'cancel_unpaid',
  'cancel_timeout',
  'refund_pending',
  'refunded',
  'reserved',
  'completed',
];
/**
 * For these the payment is still 'ready'; every other status counts as 'paid', including
 * 'cancelled' and 'refunded'.
 */
const unpaid: OrderStatus[] = ['pending', 'ready', 'cancel_unpaid', 'cancel_timeout'];

/**
 * Worked out once when the module loads, 24 hours ahead, so the account's expiry stays put while
 * the order is rebuilt.
 */
const tomorrow = new Date(Date.now() + 86_400_000).toISOString();

/**
 * The amounts are literals that must agree with each other. Two tents at 185,000 make 370,000;
 * delivery adds 5,000 and the buyer's 1.5% fee 5,550, giving 380,550 to pay. The seller's 2% fee
 * is 7,400, so 375,000 less 7,400 leaves 367,600 to settle. Changing the price or quantity means
 * changing all of them. The viewer's id affects only which of the two fees is included.
 */
function orderIn(status: OrderStatus, userId: number): Order {
  return {
    order_number: 'Q20260012',
    order_status: status,
    payment_status: unpaid.includes(status) ? 'ready' : 'paid',
    payment_id: 'pay-1',
    payment_method_code: 'vbank',
    created_at: new Date().toISOString(),
    buyer: { id: BUYER, nickname: '산들바람' },
    seller: { id: SELLER, nickname: '바위타는토끼' },
    products: [
      {
        id: 1,
        title: '4인용 돔 텐트, 그라운드시트와 루프 플라이까지 모두 드려요',
        price: 185_000,
        image_url: '/pictures/tent-12.JPEG',
        options: [{ quantity: 2, unit_data: { title: '색', options: [{ title: '카키' }] } }],
      },
    ],
    total_price: 370_000,
    total_quantity: 2,
    total_delivery_fee: 5_000,
    purchase_amount: 380_550,
    settlement_amount: 367_600,
    delivery_method: 1,
    delivery_address: {
      id: 1,
      name: '산들바람',
      phone_number: '01023456789',
      zonecode: '02509',
      road_address: '서울특별시 마포구 망원로 36 (한빛아파트)',
      jibun_address: '',
      detailed_address: '102동 1204호',
      is_used: true,
    },
    purchase: {
      vbank_name: '국민은행',
      vbank_account_number: '00098765432109',
      vbank_account_expired_at: tomorrow,
    },
    service_charge: {
      secure_payment: userId === BUYER ? { rate: 1.5, amount: 5_550 } : { rate: 2, amount: 7_400 },
    },
    cancel: { cancel_user_id: BUYER, cancel_reason_id: 1, cancel_reason_text: '날짜가 안 맞아요' },
    refund:
      status === 'refund_pending'
        ? undefined
        : {
            refund_bank_name: '신한은행',
            refund_bank_account_number: '000123456789',
            refund_bank_account_holder: '산들바람',
            refund_bank_account_status: 1,
          },
    settlement: {
      settlement_bank_name: '카카오뱅크',
      settlement_bank_account_number: '3333012345678',
      settlement_bank_account_holder: '바위타는토끼',
      settlement_bank_account_status: status === 'settle_error' ? 0 : 1,
    },
    review_status: status === 'settled' ? 2 : 1,
  };
}

/** An order in every state, as each of its two sides sees it. */
export function OrderPage() {
  const [status, setStatus] = useState<OrderStatus>('paid');
  const [userId, setUserId] = useState(BUYER);
  const toast = useToast();
  // Reasons and ways to pay are the service's.
  useEffect(() => {
    // A failed request is swallowed, so the page still works without the service, with whatever
    // the store already holds.
    initializeStore()
      .DataStore.getAppConfigAsync()
      .catch(() => undefined);
  }, []);
  // Rebuilt on each render rather than kept in state, so it cannot lag behind the two choices;
  // created_at moves to the present each time.
  const order = orderIn(status, userId);
  const press = () => toast.show('addressCopied');
  return (
    <View style={{ flex: 1 }}>
      <ScrollView
        horizontal
        style={{ flexGrow: 0 }}
        contentContainerStyle={{ gap: 16, padding: 12 }}
      >
        <Choice text="구매자" isOn={userId === BUYER} onPress={() => setUserId(BUYER)} />
        <Choice text="판매자" isOn={userId === SELLER} onPress={() => setUserId(SELLER)} />
        {states.map((state) => (
          <Choice
            key={state}
            text={state}
            isOn={state === status}
            onPress={() => setStatus(state)}
          />
        ))}
      </ScrollView>
      <OrderView
        order={order}
        product={{ ...order.products[0], id: 1 }}
        userId={userId}
        acts={{
          press,
          rejectCancel: press,
          cancel: press,
          openAccount: press,
          openParty: press,
          changeAddress: press,
        }}
      />
    </View>
  );
}

/**
 * The choice is exposed through aria-checked as well as bold type, so it can be read without
 * seeing the weight.
 */
const Choice = ({ text, isOn, onPress }: { text: string; isOn: boolean; onPress: () => void }) => (
  <Pressable accessibilityRole="radio" aria-checked={isOn} hitSlop={10} onPress={onPress}>
    <CustomText fontWeight={isOn ? 'bold' : 'regular'} style={{ fontSize: 14 }}>
      {text}
    </CustomText>
  </Pressable>
);
