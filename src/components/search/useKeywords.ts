import { errorCode, errorStatus, isOutcomeUnknown } from '@/api/errors';
import { MAX_MY_KEYWORD_COUNT, MAX_MY_KEYWORD_LIST_COUNT } from '@/foundation/config';
import { normalizeKeyword, removeSpace } from '@/foundation/text';
import { createOptimisticToggles, isAccepted } from '@/stores/optimisticToggles';
import { useStore } from '@/stores/root';
import { failureToast } from '@/ui/toast/failureToast';
import { useToast } from '@/ui/toast/ToastMessage';

/** Why a keyword can't be added; also the key of the toast or alert for it. */
export type KeywordProblem =
  | 'alreadyRegisteredKeyword'
  | 'notifiedKeywordMaxRegisterCount'
  | 'notifiedKeywordNumberOfCharacters';

const problemCodes: Record<number, KeywordProblem> = {
  10201: 'alreadyRegisteredKeyword',
  10202: 'notifiedKeywordMaxRegisterCount',
  10204: 'notifiedKeywordNumberOfCharacters',
};

const toggles = createOptimisticToggles<string>();

/** Applies pending changes: new keywords come first, as in the service's list. */
function shownWords(registered: readonly string[]): readonly string[] {
  const pending = new Map(toggles.all());
  const added = [...pending.keys()].filter(
    (word) => pending.get(word) && !registered.includes(word),
  );
  return [...added.reverse(), ...registered.filter((word) => pending.get(word) !== false)];
}

/** The user's keyword alerts for drawing in an `observer`, with the functions that change them. */
export function useKeywords(onProblem: (problem: KeywordProblem) => void) {
  const { AuthStore, UserStore } = useStore();
  const toast = useToast();
  const words = shownWords(UserStore.myKeywordList.map(({ keyword }) => keyword));

  /**
   * Resolves with whether the keyword has an alert now, or with undefined if there is nothing to
   * report: an earlier tap covers this one, or the failure was already shown.
   */
  const toggle = (word: string) => {
    const idOf = () => UserStore.myKeywordList.find(({ keyword }) => keyword === word)?.id;
    const userId = AuthStore.userInfo?.id ?? -1;
    return toggles.toggle(word, idOf() !== undefined, (willAdd) =>
      isAccepted(() =>
        willAdd
          ? UserStore.postAccountsUsersUseridKeywordsAsync(userId, { keyword: word })
          : UserStore.deleteAccountsUsersUseridKeywordsKeywordIdAsync(userId, idOf() ?? -1, word),
      ),
    );
  };
  const register = async (word: string): Promise<boolean | undefined> => {
    try {
      return (await toggle(word)) || undefined;
    } catch (error) {
      const problem = errorStatus(error) === 400 && problemCodes[errorCode(error) ?? 0];
      if (problem) onProblem(problem);
      else failureToast(toast, error);
      // The list is outdated: a response was lost, or another phone has changed it.
      if (isOutcomeUnknown(error) || problem === 'alreadyRegisteredKeyword') {
        const page = { page_size: MAX_MY_KEYWORD_LIST_COUNT };
        await UserStore.getAccountsUsersUseridKeywordsAsync(page).catch(() => undefined);
      }
      return false;
    }
  };

  return {
    words,
    /**
     * Returns undefined if the keyword is refused at once, after calling `onProblem`; otherwise a
     * promise with whether it was added.
     */
    add: (text: string, isRegistered: boolean): Promise<boolean | undefined> | undefined => {
      if (!removeSpace(text)) return undefined;
      const word = normalizeKeyword(text);
      if (isRegistered || words.includes(word)) onProblem('alreadyRegisteredKeyword');
      else if (words.length >= MAX_MY_KEYWORD_LIST_COUNT)
        onProblem('notifiedKeywordMaxRegisterCount');
      else if (text.length > MAX_MY_KEYWORD_COUNT) onProblem('notifiedKeywordNumberOfCharacters');
      else return register(word);
      return undefined;
    },
    remove: async (word: string): Promise<void> => {
      try {
        if ((await toggle(word)) === false) toast.show('keywordNotificationsTurnedOff');
      } catch (error) {
        failureToast(toast, error);
      }
    },
  };
}
