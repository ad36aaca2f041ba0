import type { Page } from '@playwright/test';
import type { Service } from '../../service/testing';
import { expect } from './fixtures';

// Actions in chats, shared by several journeys.

export const nameOf = ({ world }: Service, userId = -1) => world.member(userId).info.nickname;

export const messagesTab = (page: Page) => page.getByRole('tab', { name: /메시지/ });
export const messageInput = (page: Page) => page.getByPlaceholder('메시지를 입력해주세요');
export const roomRows = (page: Page, name: string) =>
  page.getByRole('button', { name: new RegExp(`^${name}, `) });

/** A message in the open chat. */
export const bubble = (page: Page, text: string) =>
  page.getByRole('log').getByText(text, { exact: true });

/**
 * Presses and holds a message until its menu opens. Retries, since a message that is still being
 * sent has no menu.
 */
export async function longPress(page: Page, text: string) {
  await expect(async () => {
    await bubble(page, text).last().click({ delay: 700 });
    await expect(page.getByRole('dialog')).toBeVisible({ timeout: 1_000 });
  }).toPass();
}

export async function openRoom(page: Page, partner: string) {
  await messagesTab(page).click();
  await roomRows(page, partner).first().click();
  await expect(messageInput(page)).toBeEditable();
}

export async function sendMessage(page: Page, text: string) {
  const send = page.getByRole('button', { name: '보내기', exact: true });
  // Retries, since text typed right after sending a message can be cleared along with it.
  await expect(async () => {
    await messageInput(page).fill(text);
    await expect(send).toBeEnabled({ timeout: 500 });
  }).toPass();
  await send.click();
}

/** Waits for the hint about pinned messages, which appears at the first visit to a crew's chats. */
export async function waitForPinHint(page: Page) {
  const hint = page.getByText('고정된 채팅메시지를 확인해보세요');
  await expect(hint).toBeVisible();
  return hint;
}

export async function dismissPinHint(page: Page) {
  const hint = await waitForPinHint(page);
  await messageInput(page).click();
  await expect(hint).toBeHidden();
}
