import { useNavigation } from '@react-navigation/native';
import { useEffect, useMemo, useState } from 'react';
import { errorCode, isForbiddenOrMissing } from '@/api/errors';
import {
  postGoodsGoodsidJoinRoom,
  postStoresProductsProductidQuickMessageQuickmessageid,
} from '@/api/products';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_PRODUCT_MESSAGE_LIST,
} from '@/foundation/routes';
import { sameId } from '@/foundation/sameId';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useEvent } from '@/foundation/useEvent';
import { openOrReturn } from '@/navigation/moves';
import { useStore } from '@/stores/root';
import { useRequest } from '@/stores/useRequest';
import { useCreateOnce } from '@/ui/form/sending/useCreateOnce';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';
import { findQuestion, type Question } from './findQuestion';
import type { ProductPage } from './useProductPage';

/** Error code: the product accepts no new chats. */
const REFUSED = 20003;

/** Opens the chat with a product's seller, also by sending a prepared question. */
export function useTradeChat(page: ProductPage) {
  const { productId, product, state, status, load } = page;
  const { AuthStore, MessageStore } = useStore();
  const navigation = useNavigation();
  const toast = useToast();
  const joins = useRequest('postGoodsGoodsidJoinRoom', 'write');
  const questions = useRequest('postStoresProductsProductidQuickMessageQuickmessageid', 'write');
  const askOnce = useCreateOnce<Question, RoomId>();
  const [refusal, setRefusal] = useState<'tradeReservedBlockChat' | 'tradeCompleteBlockChat'>();
  /** The user has tapped before it was known whose product it is. */
  const [isDue, setIsDue] = useState(false);
  const refuse = (now: number = status) =>
    setRefusal(now === 2 ? 'tradeCompleteBlockChat' : 'tradeReservedBlockChat');
  const canChat = status === 0 || page.isChosenBuyer;

  const openRoom = (roomId: RoomId) => {
    // Don't open the chat if the user has left the page meanwhile.
    if (!navigation.isFocused()) return;
    openOrReturn(SCREEN_MESSAGE_DETAIL_PRODUCT, { roomId, productData: product });
  };

  const showFailure = async (error: unknown) => {
    // The trade status on the page is outdated, so reload it first.
    if (errorCode(error) === REFUSED) refuse((await load())?.status);
    // If the product was removed, `load` has already reported it.
    else if (!isForbiddenOrMissing(error) || (await load())) failureToast(toast, error);
  };

  const send = async (questionId: number): Promise<RoomId | undefined> => {
    const answer = await questions.run((config) =>
      postStoresProductsProductidQuickMessageQuickmessageid(productId, questionId, config),
    );
    return answer?.status === 200 ? answer.data.room_id : undefined;
  };

  const join = async () => {
    try {
      const answer = await joins.run((config) => postGoodsGoodsidJoinRoom(productId, config), {
        expects: ({ data }) => Boolean(data),
        afterwards: [
          ({ data }) =>
            trackEvent('click_chat_second', { room_id: data?.id ?? '', product_id: productId }),
        ],
      });
      if (!answer) return;
      const roomId = answer.data?.data?.id;
      if (answer.status === 200 && roomId) openRoom(roomId);
      else if (status > 0) refuse();
      else failureToast(toast, undefined);
    } catch (error) {
      await showFailure(error);
    }
  };

  const openChat = useEvent(() => {
    if (page.isOwner && product) {
      openOrReturn(SCREEN_PRODUCT_MESSAGE_LIST, { productData: product });
    } else if (!page.isVisitor) {
      setIsDue(true);
      if (state === 'failed') load();
    } else if (canChat) join();
    else refuse();
  });
  // The seller may be known before the product, whose record the list of its chats needs.
  const canOpen = page.isVisitor || (page.isOwner && Boolean(product));
  useEffect(() => {
    if (!isDue || (!canOpen && state === 'waiting')) return;
    setIsDue(false);
    if (canOpen && navigation.isFocused()) openChat();
  }, [isDue, canOpen, state, navigation]);
  const askQuestion = useEvent(async (questionId: number) => {
    if (!canChat) return refuse();
    const about = MessageStore.messageRoomList.find((room) => sameId(room.product?.id, productId));
    const after = about?.last_chat?.id ?? 0;
    const question = { questionId, productId, askerId: AuthStore.userInfo?.id, after };
    try {
      const roomId = await askOnce(question, {
        create: () => send(questionId),
        find: findQuestion,
        edit: async (found, earlier) => (earlier.questionId === questionId ? found : undefined),
        onCreated: (room_id) =>
          trackEvent('chat_second', {
            room_id: Number(room_id),
            type: 'quick',
            product_id: productId,
          }),
      });
      if (roomId) openRoom(roomId);
    } catch (error) {
      await showFailure(error);
    }
  });
  return useMemo(
    () => ({
      canChat,
      get isOpening() {
        return isDue || joins.isLoading || questions.isLoading;
      },
      refusal,
      closeRefusal: () => setRefusal(undefined),
      openChat,
      askQuestion,
    }),
    [canChat, refusal, isDue, joins, questions],
  );
}

export type TradeChat = ReturnType<typeof useTradeChat>;
