/*
 * Collects the trading components on one page: sheets, product banners in several states, and
 * reviews. Banners come from a table of type, order status and changed fields, each laid over the
 * same tent. One state value selects the open sheet, so opening one replaces another, and the
 * status picked in its sheet flows back to the page.
 */
import { useState } from 'react';
import { BottomSheetSafePaymentGuide } from '@/components/trade/BottomSheetSafePaymentGuide';
import { BottomSheetTradeStatus } from '@/components/trade/BottomSheetTradeStatus';
import { ProductBanner } from '@/components/trade/ProductBanner';
import { ProductReviewListItem } from '@/components/trade/ProductReviewListItem';
import { strings } from '@/foundation/strings';
import type { BannerType } from '@/foundation/trade/orderStates';
import type { Media, OrderStatus, ProductData, Review } from '@/records';
import { PaymentSendMoney } from '@/screens/payment/complete/PaymentSendMoney';
import { Action, Page, Sample } from '../Page';

const photo = (name: string) => ({ id: 0, url: `/pictures/${name}.JPEG` });

/**
 * The base for every banner and the product of the review. It is partial, so the review below
 * needs a cast.
 */
const tent: Partial<ProductData> = {
  id: 1,
  title: '4인용 돔 텐트, 그라운드시트와 루프 플라이까지 모두 드려요',
  price: 185_000,
  stock: 1,
  images: [photo('tent-12')],
  user: { id: 2, nickname: '산들바람', vendor: { level: 0 } },
  options: [
    {
      unit: { id: 1, title: '사이즈' },
      unit_data: { title: '사이즈', options: [{ title: '4인용' }] },
    },
    { unit_data: { title: '색', options: [{ title: '카키' }] } },
  ],
};

/**
 * Each row holds the banner type, the order status and the fields to change. An undefined status
 * means there is no order at all.
 */
const banners: [BannerType, OrderStatus | undefined, Partial<ProductData>?][] = [
  ['chat', undefined],
  ['chat', undefined, { stock: 0 }],
  ['chat', 'paid'],
  ['chat', undefined, { is_deleted: true }],
  ['order', 'cancel_timeout'],
  ['review', 'completed'],
  ['trade', 'reserved'],
  ['paymentOption', undefined],
  ['payment', 'ready'],
];

/**
 * Only id 1 gets media_type 1, so the review mixes one item of that type with eight of type 0. The
 * id is written after the spread to replace the photo's fixed 0.
 */
const media = (name: string, id: number): Media => ({
  media_type: id === 1 ? 1 : 0,
  image: { ...photo(name), id },
});

/**
 * Nine media with ids 0 to 8 use the pictures tent-10 to tent-18. The date is three days before
 * the module loaded.
 */
const review: Review = {
  id: 1,
  rating: 3.5,
  content:
    '약속 시간보다 먼저 와 계셨고, 텐트 치는 법도 직접 보여 주셨어요. 사진보다 상태가 훨씬 좋아서 놀랐습니다. 폴대 하나에 흠집이 있었는데 미리 말씀해 주셔서 믿음이 갔고, 여분 팩까지 챙겨 주셨어요. 다음에도 꼭 거래하고 싶습니다. 좋은 산행 하세요!',
  medias: Array.from({ length: 9 }, (_, id) => media(`tent-${id + 10}`, id)),
  reviewer: { id: 3, nickname: '바위타는토끼', area: { dong: '수유동' } },
  created_at: new Date(Date.now() - 3 * 86_400_000).toISOString(),
  product: tent as ProductData,
};

export function TradePage() {
  const [sheet, setSheet] = useState<'status' | 'guide' | 'money'>();
  // Given to the status sheet and set by its callback, so the sheet reopens with the last choice,
  // which the button's title also shows.
  const [status, setStatus] = useState<ProductData['status']>(0);
  const close = () => setSheet(undefined);
  return (
    <>
      <Page>
        <Action title={strings.safe_payment_guide} onPress={() => setSheet('guide')} />
        <Action title={`거래 상태 ${status}`} onPress={() => setSheet('status')} />
        <Action title="가상계좌에 송금하기" onPress={() => setSheet('money')} />
        {banners.map(([type, state, fields]) => {
          // Stays undefined without a status, so the banner receives no order instead of one with
          // an empty status.
          const order = state && { order_number: 'Q1', order_status: state };
          // Also the React key, so two rows must not give the same text. It lists the names of
          // changed fields, not their values: the second row becomes 'chat, stock', and another
          // 'chat' row with a different stock would collide with it.
          const title = [type, state, ...Object.keys(fields ?? {})].filter(Boolean).join(', ');
          return (
            <Sample key={title} title={title} style={{ marginHorizontal: -20 }}>
              <ProductBanner type={type} productData={{ ...tent, order, ...fields }} />
            </Sample>
          );
        })}
        <Sample title="후기">
          <ProductReviewListItem data={review} screen="profile" />
        </Sample>
        <Sample title="상품 화면의 후기">
          <ProductReviewListItem data={{ ...review, rating: 4.3 }} isProductDetail />
        </Sample>
      </Page>
      {sheet === 'guide' && <BottomSheetSafePaymentGuide onDismiss={close} />}
      {sheet === 'status' && (
        <BottomSheetTradeStatus productData={{ status }} onCallback={setStatus} onDismiss={close} />
      )}
      {sheet === 'money' && <PaymentSendMoney onChoose={() => undefined} onDismiss={close} />}
    </>
  );
}
