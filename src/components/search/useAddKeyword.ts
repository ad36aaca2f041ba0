import { errorCode, errorStatus, isUnclear } from '@/api/errors';
import { MAX_MY_KEYWORD_COUNT, MAX_MY_KEYWORD_LIST_COUNT } from '@/foundation/config';
import { keywordOf, removeSpace } from '@/foundation/text';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Why a keyword can't be registered: names both a toast and an alert. */
export type KeywordProblem =
  | 'alreadyRegisteredKeyword'
  | 'notifiedKeywordMaxRegisterCount'
  | 'notifiedKeywordNumberOfCharacters';

const refusals: Record<number, KeywordProblem> = {
  10201: 'alreadyRegisteredKeyword',
  10202: 'notifiedKeywordMaxRegisterCount',
  10204: 'notifiedKeywordNumberOfCharacters',
};

/** Registers a keyword to be told of new products. Answers whether it was registered now. */
export function useAddKeyword(tell: (problem: KeywordProblem) => void) {
  const { AuthStore, UserStore } = useStore();
  const toast = useToast();
  return async (text: string, isRegistered: boolean): Promise<boolean> => {
    if (!removeSpace(text)) return false;
    const isFull = UserStore.myKeywordList.length >= MAX_MY_KEYWORD_LIST_COUNT;
    if (isRegistered) tell('alreadyRegisteredKeyword');
    else if (isFull) tell('notifiedKeywordMaxRegisterCount');
    else if (text.length > MAX_MY_KEYWORD_COUNT) tell('notifiedKeywordNumberOfCharacters');
    else {
      try {
        const userId = AuthStore.userInfo?.id ?? -1;
        const body = { keyword: keywordOf(text) };
        const response = await UserStore.postAccountsUsersUseridKeywordsAsync(userId, body);
        return response?.status === 200;
      } catch (error) {
        const problem = errorStatus(error) === 400 && refusals[errorCode(error) ?? 0];
        if (problem) tell(problem);
        else failureToast(toast, error);
        // The list here lacks what the service holds: an answer was lost, or another phone did it.
        if (isUnclear(error) || problem === 'alreadyRegisteredKeyword') {
          const page = { page_size: MAX_MY_KEYWORD_LIST_COUNT };
          await UserStore.getAccountsUsersUseridKeywordsAsync(page).catch(() => undefined);
        }
      }
    }
    return false;
  };
}
