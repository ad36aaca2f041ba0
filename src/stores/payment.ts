/*
 * Keeps four independent lists for payment, each with its own loading flag and request family. A
 * load goes through its family, and the response replaces the whole list. No address of a next
 * page is stored, so a list holds what one call returns. The reset cancels requests and leaves
 * loaded lists in place.
 */
import { types } from 'mobx-state-tree';
import {
  getPaymentsBanks,
  getPaymentsCardQuotas,
  getPaymentsCards,
  getPaymentsPaymentMethods,
} from '@/api/payments';
import type { CodeName, CursorPage } from '@/records';
import { intoList, listOf, pageAt, type Query } from './paged';
import { type Answer, requestFamily } from './requests';

/**
 * Payment methods, cards and banks, loaded one by one. The app's configuration contains them all as
 * well.
 */
export const PaymentStore = types
  .model('PaymentStore', {
    isLoadingPaymentMethod: false,
    isLoadingPaymentCard: false,
    isLoadingPaymentCardQuota: false,
    isLoadingPaymentBank: false,
    paymentMethodList: listOf<CodeName>(),
    paymentCardList: listOf<CodeName>(),
    paymentCardQuotaList: listOf<number>(),
    paymentBankList: listOf<CodeName>(),
  })
  .actions((self) => {
    // A family for each list lets the four load in parallel, while a second call for a list that
    // is still loading resolves with nothing.
    const methods = requestFamily(self, 'isLoadingPaymentMethod');
    const cards = requestFamily(self, 'isLoadingPaymentCard');
    const quotas = requestFamily(self, 'isLoadingPaymentCardQuota');
    const banks = requestFamily(self, 'isLoadingPaymentBank');
    return {
      // A `page_size` above `PAGE_SIZE` is served by several requests in `pageAt`, and the list is
      // replaced once, after the last of them.
      getPaymentsPaymentMethodsAsync: (params?: Query): Promise<Answer<CursorPage<CodeName>>> =>
        methods.run(pageAt(getPaymentsPaymentMethods, params), {
          name: 'getPaymentsPaymentMethods',
          ...intoList(self, { list: 'paymentMethodList' }),
        }),
      getPaymentsCardsAsync: (params?: Query): Promise<Answer<CursorPage<CodeName>>> =>
        cards.run(pageAt(getPaymentsCards, params), {
          name: 'getPaymentsCards',
          ...intoList(self, { list: 'paymentCardList' }),
        }),
      getPaymentsCardQuotasAsync: () =>
        quotas.run((config) => getPaymentsCardQuotas(config), {
          name: 'getPaymentsCardQuotas',
          // Quotas aren't a page: the numbers are in `results.quotas`, so `intoList` doesn't fit.
          // A body without them empties the list.
          apply: (body) => {
            self.paymentCardQuotaList = body?.results?.quotas ?? [];
          },
        }),
      getPaymentsBanksAsync: (params?: Query): Promise<Answer<CursorPage<CodeName>>> =>
        banks.run(pageAt(getPaymentsBanks, params), {
          name: 'getPaymentsBanks',
          ...intoList(self, { list: 'paymentBankList' }),
        }),
      getPaymentsPaymentMethodsAsyncCancel: () => methods.cancel(),
      getPaymentsCardsAsyncCancel: () => cards.cancel(),
      getPaymentsCardQuotasAsyncCancel: () => quotas.cancel(),
      getPaymentsBanksAsyncCancel: () => banks.cancel(),
      clearAllPaymentRequest() {
        for (const family of [methods, cards, quotas, banks]) family.cancel();
      },
    };
  })
  .actions((self) => ({
    // Only cancels. The lists stay filled, so screens can go on showing them after a reset.
    initializePaymentStore: () => self.clearAllPaymentRequest(),
  }));
