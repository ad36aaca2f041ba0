import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import type { Product } from '../../service/world/types';
import { expect } from './fixtures';
import { found, ME } from './records';
import { expectText, linkTo, press, receivesTouch } from './screen';
import { waitForWebView, webPage, webView } from './webPage';

// The steps from a product to its payment, shared by several journeys.

export const isPrivate = ({ world }: Service, { sellerId }: Product) =>
  sellerId !== ME && !world.member(sellerId).info.vendor;
/**
 * A single item of a private seller that nobody has ordered yet and that is expensive enough for
 * instalments.
 */
export const findProductForSale = (service: Service) =>
  found(
    service.world.products.find(
      (product) =>
        isPrivate(service, product) &&
        product.status === 0 &&
        product.stock === 1 &&
        product.price > 100_000 &&
        product.price < 1_000_000 &&
        !service.world.orders.some(({ productId }) => productId === product.id),
    ),
  );
/** A product without options that is in stock more than five times. */
export const findStockedProduct = ({ world }: Service) =>
  found(
    world.products.find(
      ({ sellerId, status, stock, options }) =>
        sellerId !== ME && status === 0 && stock > 5 && !options?.length,
    ),
  );
/** What the user has ordered of a product, the latest last. */
export const ordersOf = ({ world }: Service, { id }: Product) =>
  world.orders.filter(({ productId, buyerId }) => productId === id && buyerId === ME);
export const productLink = ({ id }: Product) => linkTo(`goods/${id}`);

export async function openCheckout(page: Page) {
  await press(page, '결제하기');
  await expectText(page, '거래방법 선택하기');
  await press(page, '다음');
  await expectText(page, '결제수단');
}

export async function chooseCard(page: Page) {
  await press(page, /카드$/, 'radio');
  await press(page, '카드사를 선택해주세요');
  await press(page, '가나카드');
}
export const acceptTerms = (page: Page) => press(page, '아래 내용에 모두 동의합니다', 'checkbox');

export async function openGateway(page: Page) {
  await press(page, '결제하기');
  await expect(webPage(page).getByText('결제금액')).toBeVisible();
  await waitForWebView(page);
  // Until the page has loaded whole, something covers it.
  await expect.poll(() => receivesTouch(webView(page), 400)).toBe(true);
}

/** Orders by bank transfer, from the open checkout. */
export async function orderByTransfer(page: Page) {
  await press(page, '가상계좌', 'radio');
  await press(page, '은행을 선택해주세요');
  await press(page, /국민/);
  await acceptTerms(page);
  await press(page, '결제하기');
}

/** The same, until the account to pay to appears. */
export async function payByTransfer(page: Page) {
  await orderByTransfer(page);
  await expectText(page, /입금 계좌가/);
}
