/*
 * Loads the four payment lists from a test service and checks that they don't block each other,
 * that a repeated call is dropped while its list is loading, and that a reset cancels requests
 * without emptying lists. The steps build on each other: the reset is compared with the lists
 * loaded before it.
 */
import { getSnapshot } from 'mobx-state-tree';
import { afterAll, beforeAll, expect, it } from 'vitest';
import { type Service, startService } from '../../service/testing';
import { signedInStore } from '../../test/signedInStore';

let service: Service;
beforeAll(async () => {
  service = await startService();
});
afterAll(() => service.close());

it('loads four lists in parallel, each once at a time, and keeps them in a reset', async () => {
  const { PaymentStore } = signedInStore(service);
  const loadAll = () => [
    PaymentStore.getPaymentsPaymentMethodsAsync({ page_size: 5 }),
    PaymentStore.getPaymentsCardsAsync({ page_size: 5 }),
    PaymentStore.getPaymentsCardQuotasAsync(),
    PaymentStore.getPaymentsBanksAsync({ page_size: 5 }),
  ];
  const loads = loadAll();
  // This second round starts while the first is still open, so its calls resolve with nothing and
  // the service sees four requests, not eight.
  expect(await Promise.all(loadAll())).toEqual([undefined, undefined, undefined, undefined]);
  await Promise.all(loads);
  expect(service.requests('GET /v3/payments/*').map(({ query }) => query.page_size)).toHaveLength(
    4,
  );
  expect(PaymentStore).toMatchObject({
    paymentMethodList: expect.arrayContaining([{ code: 'card', name: expect.any(String) }]),
    paymentCardQuotaList: [1, 2, 3, 6, 12],
  });
  expect(PaymentStore.paymentCardList).not.toEqual([]);
  expect(PaymentStore.paymentBankList).not.toEqual([]);

  const loaded = getSnapshot(PaymentStore);
  const late = loadAll();
  PaymentStore.initializePaymentStore();
  for (const load of late) await expect(load).rejects.toThrow('canceled');
  expect(getSnapshot(PaymentStore)).toEqual(loaded);

  // The body has `results` but no `quotas` in it, which must give an empty list and not an error.
  service.next('GET /v3/payments/*', { status: 200, body: { results: {} } });
  await PaymentStore.getPaymentsCardQuotasAsync();
  expect(PaymentStore.paymentCardQuotaList).toEqual([]);
});
