import { useNavigation } from '@react-navigation/native';
import { useState } from 'react';
import { errorCode, errorStatus, isCanceled } from '@/api/errors';
import {
  postGoodsGoodsidJoinRoom,
  postStoresProductsProductidQuickMessageQuickmessageid,
} from '@/api/products';
import { failureToast } from '@/components/toast/failureToast';
import { useToast } from '@/components/toast/ToastMessage';
import {
  type RoomId,
  SCREEN_MESSAGE_DETAIL_PRODUCT,
  SCREEN_PRODUCT_MESSAGE_LIST,
} from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { goTo } from '@/navigation/deepLinkRoute';
import { openOrReturn } from '@/navigation/moves';
import { useRequest } from '@/stores/useRequest';
import type { ProductPage } from './useProductPage';

/** The service takes no new chats about the product. */
const REFUSED = 20003;

/** The ways from a product into the chat with its seller. */
export function useTradeChat(page: ProductPage) {
  const { productId, product, status, load } = page;
  const navigation = useNavigation();
  const toast = useToast();
  const joins = useRequest('postGoodsGoodsidJoinRoom', 'write');
  const questions = useRequest('postStoresProductsProductidQuickMessageQuickmessageid', 'write');
  const [refusal, setRefusal] = useState<'tradeReservedBlockChat' | 'tradeCompleteBlockChat'>();
  const refuse = (now: number = status) =>
    setRefusal(now === 2 ? 'tradeCompleteBlockChat' : 'tradeReservedBlockChat');
  const canChat = status === 0 || page.isChosenBuyer;

  const openRoom = (roomId: RoomId) => {
    // Whoever has moved on meanwhile isn't called back.
    if (!navigation.isFocused()) return;
    const navigateParams = { roomId, productData: product };
    goTo({ screen: SCREEN_MESSAGE_DETAIL_PRODUCT, navigateParams });
  };

  const tellFailure = async (error: unknown) => {
    // What the page knows of the trade is old then.
    if (errorCode(error) === REFUSED) refuse((await load())?.status);
    else failureToast(toast, error);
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
      await tellFailure(error);
    }
  };

  return {
    canChat,
    refusal,
    closeRefusal: () => setRefusal(undefined),
    openChat() {
      if (page.isOwner) {
        openOrReturn(SCREEN_PRODUCT_MESSAGE_LIST, { productData: product ?? {} });
      } else if (canChat) join();
      else refuse();
    },
    async ask(questionId: number) {
      if (!canChat) return refuse();
      try {
        const answer = await questions.run((config) =>
          postStoresProductsProductidQuickMessageQuickmessageid(productId, questionId, config),
        );
        if (answer?.status !== 200) return;
        const { room_id } = answer.data;
        trackEvent('chat_second', { room_id, type: 'quick', product_id: productId });
        openRoom(room_id);
      } catch (error) {
        // It may have arrived: the room shows that better than a second question.
        if ((errorStatus(error) ?? 504) > 500 && !isCanceled(error)) await join();
        else await tellFailure(error);
      }
    },
  };
}

export type TradeChat = ReturnType<typeof useTradeChat>;
