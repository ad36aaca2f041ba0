import { types } from 'mobx-state-tree';
import {
  deleteAccountsUsersUseridKeywordsKeywordId,
  getAccountsUsersUseridKeywords,
  postAccountsUsersUseridKeywords,
} from '@/api/accounts';
import type { ApiResponse } from '@/api/client';
import type { Id } from '@/api/endpoint';
import { errorCode, errorStatus } from '@/api/errors';
import {
  deleteAccountsUsersUseridDeliveryAddressAddressid,
  deletePaymentsBankAccountsBankaccountid,
  getAccountsUsersUseridDeliveryAddress,
  getPaymentsBankAccounts,
  postAccountsUsersUseridDeliveryAddress,
  postPaymentsBankAccounts,
  postPaymentsBankAccountsBankaccountidDefault,
  putAccountsUsersUseridDeliveryAddressAddressid,
  putPaymentsBankAccountsBankaccountid,
} from '@/api/payments';
import { recoverDone, recoverLost } from '@/api/retry';
import { save } from '@/foundation/saved';
import {
  STORAGE_KEY_MY_BANK_ACCOUNT_LIST,
  STORAGE_KEY_MY_KEYWORD_LIST,
} from '@/foundation/storageKeys';
import { trackEvent } from '@/foundation/tracking/tracking';
import type {
  BankAccountBody,
  BankAccountRecord,
  CursorPage,
  DeliveryAddressBody,
  DeliveryAddressRecord,
  Keyword,
} from '@/records';
import { changeWhere, removeById, sameId } from '../merge';
import { listOf, type Query, resultsOf } from '../paged';
import { type Answer, requestFamily, type Send } from '../requests';
import { signedInId } from './signedIn';

/** Error code: the keyword doesn't exist any more. */
const KEYWORD_GONE = 10203;

/** Moves matching rows to the front, keeping the order otherwise. */
function first<Item>(list: readonly Item[], isFirst: (item: Item) => boolean | undefined): Item[] {
  return [...list.filter(isFirst), ...list.filter((item) => !isFirst(item))];
}

type Page<Row> = Promise<ApiResponse<CursorPage<Row>>>;

const isIn = <Row extends { id: number }>({ data }: Awaited<Page<Row>>, id: Id): boolean =>
  resultsOf(data).some((row) => sameId(row.id, id));

/**
 * For removals that respond with the remaining list: if the response is lost, the list is loaded
 * instead.
 */
const orLeft = <Row extends { id: number }>(answer: Page<Row>, id: Id, read: () => Page<Row>) =>
  recoverLost(answer, async () => {
    const left = await read();
    return isIn(left, id) ? undefined : left;
  });

/** The user's keyword alerts, bank accounts and delivery addresses. */
export const Registered = types
  .model({
    isLoadingMyKeyword: false,
    isLoadingMyBankAccount: false,
    isLoadingMyDeliveryAddress: false,
    myKeywordList: listOf<Keyword>(),
    /** The default account first. */
    myBankAccountList: listOf<BankAccountRecord>(),
    /** The most recently used address first. */
    myDeliveryAddressList: listOf<DeliveryAddressRecord>(),
  })
  .actions((self) => ({
    setMyKeywordList(keywords: readonly Keyword[] = []) {
      self.myKeywordList = keywords;
    },
    setMyBankAccountList(accounts: readonly BankAccountRecord[] = []) {
      self.myBankAccountList = accounts;
    },
  }))
  .actions((self) => {
    const keywords = requestFamily(self, 'isLoadingMyKeyword');
    const accounts = requestFamily(self, 'isLoadingMyBankAccount');
    const addresses = requestFamily(self, 'isLoadingMyDeliveryAddress');

    /** The service responds to each change with all keywords. */
    const changeKeywords = (
      send: Send<CursorPage<Keyword>>,
      { track, onError }: { track?: () => void; onError?: (error: unknown) => void } = {},
    ): Promise<Answer<CursorPage<Keyword>>> =>
      keywords.run(send, {
        apply: (page) => self.setMyKeywordList(resultsOf(page)),
        afterwards: [() => save(STORAGE_KEY_MY_KEYWORD_LIST, self.myKeywordList), () => track?.()],
        onError,
      });

    /**
     * The ids in the service's order, which stays the same when another account becomes the
     * default.
     */
    let served: readonly number[] = [];
    const showAccounts = (list: readonly BankAccountRecord[]) => {
      served = list.map(({ id }) => id);
      self.setMyBankAccountList(first(list, ({ is_default }) => is_default));
      save(STORAGE_KEY_MY_BANK_ACCOUNT_LIST, self.myBankAccountList);
    };
    const placeOf = ({ id }: BankAccountRecord) => served.indexOf(id);
    const changeAccounts = (
      name: string,
      send: Send<CursorPage<BankAccountRecord>>,
    ): Promise<Answer<CursorPage<BankAccountRecord>>> =>
      accounts.run(send, {
        name,
        isSecret: true,
        apply: (page) => showAccounts(resultsOf(page)),
      });

    return {
      getAccountsUsersUseridKeywordsAsync: (params?: Query) =>
        changeKeywords((config) =>
          getAccountsUsersUseridKeywords(signedInId(self), { ...config, params }),
        ),
      postAccountsUsersUseridKeywordsAsync: (userId: Id, body: { keyword: string }) =>
        changeKeywords(
          (config) =>
            recoverLost(postAccountsUsersUseridKeywords(userId, body, config), async () => {
              const all = await getAccountsUsersUseridKeywords(userId);
              const isAdded = resultsOf(all.data).some(({ keyword }) => keyword === body.keyword);
              return isAdded ? all : undefined;
            }),
          { track: () => trackEvent('add_keyword_alert', body) },
        ),
      deleteAccountsUsersUseridKeywordsKeywordIdAsync: (
        userId: Id,
        keywordId: number,
        keyword: string,
      ) =>
        changeKeywords(
          (config) =>
            orLeft(
              deleteAccountsUsersUseridKeywordsKeywordId(userId, keywordId, config),
              keywordId,
              () => getAccountsUsersUseridKeywords(userId),
            ),
          {
            track: () => trackEvent('delete_keyword_alert', { keyword }),
            onError: (error) => {
              if (errorCode(error) !== KEYWORD_GONE) return;
              self.myKeywordList = removeById(self.myKeywordList, keywordId);
            },
          },
        ),

      getPaymentsBankAccountsAsync: (params?: Query) =>
        changeAccounts('getPaymentsBankAccounts', (config) =>
          getPaymentsBankAccounts({ ...config, params }),
        ),
      postPaymentsBankAccountsAsync: (body: BankAccountBody) =>
        changeAccounts('postPaymentsBankAccounts', (config) =>
          postPaymentsBankAccounts(body, config),
        ),
      putPaymentsBankAccountsBankaccountidAsync: (accountId: number, body: BankAccountBody) =>
        changeAccounts('putPaymentsBankAccountsBankaccountid', (config) =>
          putPaymentsBankAccountsBankaccountid(accountId, body, config),
        ),
      deletePaymentsBankAccountsBankaccountidAsync: (accountId: number) =>
        changeAccounts('deletePaymentsBankAccountsBankaccountid', (config) =>
          orLeft(
            deletePaymentsBankAccountsBankaccountid(accountId, config),
            accountId,
            getPaymentsBankAccounts,
          ),
        ),
      postPaymentsBankAccountsBankaccountidDefaultAsync: (accountId: number): Promise<Answer> =>
        accounts.run((config) => postPaymentsBankAccountsBankaccountidDefault(accountId, config), {
          name: 'postPaymentsBankAccountsBankaccountidDefault',
          apply: () => {
            const changed = self.myBankAccountList.map((account) => ({
              ...account,
              is_default: sameId(account.id, accountId),
            }));
            showAccounts(changed.sort((one, other) => placeOf(one) - placeOf(other)));
          },
        }),

      getAccountsUsersUseridDeliveryAddressAsync: (
        userId: Id,
        params?: Query,
      ): Promise<Answer<CursorPage<DeliveryAddressRecord>>> =>
        addresses.run(
          (config) => getAccountsUsersUseridDeliveryAddress(userId, { ...config, params }),
          {
            name: 'getAccountsUsersUseridDeliveryAddress',
            apply: (page) => {
              self.myDeliveryAddressList = first(resultsOf(page), ({ is_used }) => is_used);
            },
          },
        ),
      postAccountsUsersUseridDeliveryAddressAsync: (
        userId: Id,
        body: DeliveryAddressBody,
      ): Promise<Answer<DeliveryAddressRecord>> =>
        addresses.run((config) => postAccountsUsersUseridDeliveryAddress(userId, body, config), {
          name: 'postAccountsUsersUseridDeliveryAddress',
          isSecret: true,
          expects: 201,
          apply: (address) => {
            self.myDeliveryAddressList = [address, ...self.myDeliveryAddressList];
          },
        }),
      putAccountsUsersUseridDeliveryAddressAddressidAsync: (
        userId: Id,
        addressId: Id,
        body: DeliveryAddressBody,
      ): Promise<Answer<DeliveryAddressRecord>> =>
        addresses.run(
          (config) =>
            putAccountsUsersUseridDeliveryAddressAddressid(userId, addressId, body, config),
          {
            name: 'putAccountsUsersUseridDeliveryAddressAddressid',
            isSecret: true,
            apply: (address) => {
              self.myDeliveryAddressList = changeWhere(
                self.myDeliveryAddressList,
                ({ id }) => sameId(id, address.id),
                () => address,
              );
            },
            // Another phone has deleted it.
            onError: (error) => {
              if (errorStatus(error) === 404) {
                self.myDeliveryAddressList = removeById(self.myDeliveryAddressList, addressId);
              }
            },
          },
        ),
      deleteAccountsUsersUseridDeliveryAddressAddressidAsync: (
        userId: Id,
        addressId: Id,
      ): Promise<Answer> =>
        addresses.run(
          (config) =>
            recoverDone(
              deleteAccountsUsersUseridDeliveryAddressAddressid(userId, addressId, config),
              async () => !isIn(await getAccountsUsersUseridDeliveryAddress(userId), addressId),
              204,
            ),
          {
            name: 'deleteAccountsUsersUseridDeliveryAddressAddressid',
            expects: 204,
            apply: () => {
              self.myDeliveryAddressList = removeById(self.myDeliveryAddressList, addressId);
            },
          },
        ),

      requestMyKeywordListAsyncCancel: () => keywords.cancel(),
      requestMyBankAccountAsyncCancel: () => accounts.cancel(),
      requestMyDeliveryAddressAsyncCancel: () => addresses.cancel(),
    };
  });
