import { useState } from 'react';
import { type ChatActions, ChatProvider, RoomRecordContext } from '@/components/chat/chatContext';
import { BottomSheetFraudGuide } from '@/components/chat/fraud/BottomSheetFraudGuide';
import { chatRows } from '@/components/chat/list/chatRows';
import { MiniProfile } from '@/components/chat/profile/MiniProfile';
import { MediaGrid } from '@/components/chat/rows/MediaGrid';
import { mediasOf } from '@/components/chat/rows/messageMedia';
import { rowTypes } from '@/components/chat/rows/rowTypes';
import { useMediaViewer } from '@/components/chat/rows/useMediaViewer';
import { strings } from '@/foundation/strings';
import type { ChatMessage, ChatMessageType, ChatRoom, ProductData } from '@/records';
import { messageTypes } from '@/stores/message/messageTypes';
import { initializeStore } from '@/stores/root';
import { fillLists } from '../lists';
import { Action, Page, Sample } from '../Page';

/** The signed-in user and the other person in the chat. */
const [me, other] = [
  { id: 1, nickname: '산들' },
  { id: 2, nickname: '바위타는 <>토끼<>' },
];

const photo = (id: number) => ({ id, url: `/pictures/tent-${id}.JPEG`, width: 900, height: 1200 });
const title = '4인용 돔 텐트, 그라운드시트와 루프 플라이까지';

const product = { id: 1, title, images: [photo(12)], user: me } as unknown as ProductData;
const roomData: ChatRoom = { id: 1, users: [me, other], product };

const option = (unit: string, name: string, quantity: number) => ({
  unit_data: { title: unit, options: [{ title: name }] },
  quantity,
});
const trade = (isSeller: boolean): ChatMessage['args'] => ({
  order: {
    order_number: 'Q1',
    total_price: 185_000,
    total_delivery_fee: 4_000,
    purchase_amount: 194_550,
    total_quantity: 2,
    settlement_amount: 183_450,
  },
  product: {
    title,
    image_url: photo(12).url,
    options: [option('사이즈', '4인용', 1), option('색', '카키', 1)],
  },
  seller: isSeller ? me : other,
  buyer: isSeller ? other : me,
  request_user: other,
  reject_user: me,
});

const types = Object.keys(messageTypes) as ChatMessageType[];
const paymentTypes = types.filter((type) => messageTypes[type].row === 'payment');

const message = (type: ChatMessageType, fields?: Partial<ChatMessage>): ChatMessage => ({
  ...{ id: 1, type, user: other, created_at: '2026-05-02T09:30:00+09:00' },
  ...fields,
});

const photos = [1, 2, 3, 4, 7].map((count) =>
  message('chat_image', { images: Array.from({ length: count }, (_, id) => photo(id + 10)) }),
);
const video = message('chat_video', {
  user: me,
  medias: [{ media_type: 1, image: photo(10), video: { id: 1, url: '/pictures/video.mp4' } }],
});
const mixed = message('chat_image', {
  medias: [
    { media_type: 0, image: photo(11) },
    { media_type: 1, image: photo(10), video: { id: 1, url: '/pictures/video.mp4' } },
    { media_type: 0, image: photo(12) },
  ],
});
const links = ['tent', 'new'].map((name) =>
  message('chat_message', { message: `이 글 보셨어요? https://gear.example/${name} 에 다 있어요` }),
);

/** Caches the preview of the first link; the second one isn't known. */
const knowLink = () =>
  initializeStore().DataStore.addMetaDataList('https://gear.example/tent', {
    title: '바람 부는 날 텐트 치는 법',
    description: '펙 각도와 가이라인 순서만 지켜도 달라집니다',
    image: '/pictures/tent-20.JPEG',
    url: 'https://gear.example/tent',
    created_at: Date.now(),
  });

const review = { id: 1, rating: 5 };
const reviews = [
  message('chat_system_message_selling_status_sold', { args: trade(true) }),
  message('chat_system_message_order_confirmed', { args: trade(true) }),
  message('chat_system_message_review_product_created', { review: { ...review, reviewer: me } }),
  message('chat_system_message_review_product_received', {
    review: { ...review, reviewer: other },
  }),
];

const profiles = [
  { title: '본인', isOwner: true, profileData: me },
  { title: '멤버', isOwner: false, profileData: { ...other, follow_status: 3 } },
  { title: '운영자', isOwner: true, profileData: { ...other, is_crew_blocked: true } },
] as const;

const nothing = () => undefined;
const noActions: Omit<ChatActions, 'openMedia'> = {
  roomType: 'store',
  openProfile: nothing,
  showQuoted: nothing,
  openMenu: nothing,
  openLink: nothing,
  openPinned: nothing,
  toNewest: nothing,
};

function Message({ data }: { data: ChatMessage }) {
  const [row] = chatRows([data], me.id);
  const Row = row?.kind && rowTypes[row.kind];
  if (!row || !Row) return null;
  return (
    <RoomRecordContext value={roomData}>
      <Row row={row} />
    </RoomRecordContext>
  );
}

/** The messages of a chat. Payment messages are shown as the seller and the buyer see them. */
export function ChatPage() {
  useState(() => {
    fillLists();
    knowLink();
  });
  const { open: openMedia, viewer } = useMediaViewer();
  const actions = { ...noActions, openMedia };
  const [isGuideOpen, setIsGuideOpen] = useState(false);
  const sample = (name: string, data: ChatMessage) => (
    <Sample key={name} title={name} style={{ marginHorizontal: -20 }}>
      <Message data={data} />
    </Sample>
  );
  return (
    <ChatProvider value={actions}>
      <Page>
        <Action title={strings.trading_caution} onPress={() => setIsGuideOpen(true)} />
        {photos.map((data) => sample(`사진 ${data.images?.length}장`, data))}
        {sample('동영상', video)}
        <Sample title="채팅방 밖의 사진과 동영상">
          <MediaGrid medias={mediasOf(mixed)} onOpen={openMedia} menu={{}} />
        </Sample>
        <ChatProvider value={{ ...actions, roomType: 'crew' }}>
          {links.map((data, index) => sample(`크루 채팅방의 링크 ${index + 1}`, data))}
        </ChatProvider>
        {profiles.map(({ title, ...props }) => (
          <Sample key={title} title={`미니 프로필: ${title}`}>
            <MiniProfile {...props} onLeave={nothing} onRemoved={nothing} />
          </Sample>
        ))}
        {reviews.map((data) => sample(data.type, data))}
        {[true, false].map((isSeller) =>
          paymentTypes.map((type) =>
            sample(
              `${isSeller ? '판매자' : '구매자'}: ${type.replace('chat_system_message_', '')}`,
              message(type, { args: trade(isSeller) }),
            ),
          ),
        )}
      </Page>
      {viewer}
      {isGuideOpen && (
        <BottomSheetFraudGuide onCallback={nothing} onDismiss={() => setIsGuideOpen(false)} />
      )}
    </ChatProvider>
  );
}
