import { postFraudSearch } from '@/api/chats';
import { errorCode, errorStatus } from '@/api/errors';
import { SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY } from '@/foundation/routes';
import { trackEvent } from '@/foundation/tracking/tracking';
import { useScreenParams } from '@/navigation/screenParams';
import { useRequest } from '@/stores/useRequest';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Error code: the daily limit of look-ups is reached. */
const CODE_DAY_LIMIT = 50001;

/**
 * `search` resolves with whether the number was reported, or with undefined if the look-up has
 * failed.
 */
export function useFraudSearch() {
  const [{ roomId, productId, entryPoint }] = useScreenParams(
    SCREEN_MESSAGE_DETAIL_PRODUCT_FRAUD_INQUIRY,
  );
  const toast = useToast();
  const requests = useRequest('postFraudSearch');
  const search = async (
    keyword_type: 'account' | 'phone',
    keyword: string,
  ): Promise<boolean | undefined> => {
    try {
      const answer = await requests.run(
        (config) => postFraudSearch({ keyword, keyword_type }, config),
        { isSecret: true },
      );
      if (answer?.status !== 200) return undefined;
      trackEvent('fraud_check', {
        type: entryPoint,
        room_id: Number(roomId),
        product_id: productId,
      });
      return Boolean(answer.data.is_fraud);
    } catch (error) {
      const isOverLimit = errorStatus(error) === 403 && errorCode(error) === CODE_DAY_LIMIT;
      failureToast(toast, error, isOverLimit ? { refused: 'fraudSearchDayLimit' } : {});
      return undefined;
    }
  };
  return { search, isSearching: requests.isLoading };
}
