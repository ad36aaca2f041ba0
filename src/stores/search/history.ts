import { types } from 'mobx-state-tree';
import { MAX_LENGTH_SEARCH_HISTORY } from '@/foundation/config';
import { forget, readSaved, save } from '@/foundation/saved';
import {
  STORAGE_KEY_SEARCH_CHAT_HISTORY,
  STORAGE_KEY_SEARCH_HISTORY,
  STORAGE_KEY_SEARCH_LOCATION_HISTORY,
} from '@/foundation/storageKeys';
import { listOf } from '../paged';

/** The fields of each search history, with their storage keys. */
const histories = {
  searchHistoryList: STORAGE_KEY_SEARCH_HISTORY,
  searchLocationHistoryList: STORAGE_KEY_SEARCH_LOCATION_HISTORY,
  searchChatHistoryList: STORAGE_KEY_SEARCH_CHAT_HISTORY,
} as const;
type History = keyof typeof histories;

/** Earlier searches on this phone, newest first. */
export const SearchHistory = types
  .model({
    searchHistoryList: listOf<string>(),
    searchLocationHistoryList: listOf<string>(),
    searchChatHistoryList: listOf<string>(),
  })
  .actions((self) => ({
    setHistory(list: History, entries: readonly string[]) {
      self[list] = entries;
    },
  }))
  .actions((self) => {
    const change = (list: History, entries: readonly string[]) => {
      self.setHistory(list, entries);
      save(histories[list], entries);
    };
    const load = (list: History) => async () =>
      self.setHistory(list, (await readSaved(histories[list])) ?? []);
    const without = (list: History, keyword: string) =>
      self[list].filter((entry) => entry !== keyword);
    const add = (list: History) => (keyword: string) =>
      change(list, [keyword, ...without(list, keyword)].slice(0, MAX_LENGTH_SEARCH_HISTORY));
    const remove = (list: History) => (keyword: string) => change(list, without(list, keyword));
    const removeAll = (list: History) => () => {
      self.setHistory(list, []);
      forget(histories[list]);
    };

    return {
      getSearchKeyword: load('searchHistoryList'),
      addSearchKeyword: add('searchHistoryList'),
      removeSearchKeyword: remove('searchHistoryList'),
      removeSearchKeywordAll: removeAll('searchHistoryList'),
      getLocationSearchKeyword: load('searchLocationHistoryList'),
      addLocationSearchKeyword: add('searchLocationHistoryList'),
      removeLocationSearchKeyword: remove('searchLocationHistoryList'),
      getChatSearchKeyword: load('searchChatHistoryList'),
      addChatSearchKeyword: add('searchChatHistoryList'),
      removeChatSearchKeyword: remove('searchChatHistoryList'),
      removeChatSearchKeywordAll: removeAll('searchChatHistoryList'),
    };
  });
