import { useRef } from 'react';
import { postFraudSearch } from '@/api/chats';
import { oneSignalSendTag, trackEvent } from '@/foundation/tracking/tracking';
import { useRequest } from '@/stores/useRequest';
import type { ChatFieldProps } from './ChatField';
import { longNumbers } from './sendingChats';

type Room = Pick<ChatFieldProps, 'roomId' | 'roomType' | 'productId' | 'crewId'>;

/**
 * Returns a function to call after sending. It tracks the first message, and in trade chats looks
 * up long numbers in the fraud search.
 */
export function useSentReports({ roomId, roomType, productId = -1, crewId = -1 }: Room) {
  const isFirst = useRef(true);
  const fraudSearch = useRequest('postFraudSearch', 'write');
  const room_id = Number(roomId);

  async function search(keyword: string): Promise<void> {
    const body = { keyword, room_id };
    const answer = await fraudSearch.run((config) => postFraudSearch(body, config), {
      key: keyword,
      isSecret: true,
    });
    if (answer?.status !== 200) return;
    trackEvent('fraud_check', { type: 'chat', room_id, product_id: productId });
  }

  function reportFirst(): void {
    if (!isFirst.current) return;
    isFirst.current = false;
    const usual = { room_id, type: 'usual' } as const;
    if (roomType === 'crew') {
      trackEvent('chat_crew', { ...usual, ...(crewId > -1 && { crew_id: crewId }) });
      return;
    }
    trackEvent('chat_second', { ...usual, ...(productId > -1 && { product_id: productId }) });
    oneSignalSendTag('chat_second', room_id);
  }

  return (text: string) => {
    if (roomType === 'store') {
      for (const keyword of longNumbers(text)) search(keyword).catch(() => undefined);
    }
    reportFirst();
  };
}
