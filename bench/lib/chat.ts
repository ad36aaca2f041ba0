import type { Locator, Page } from '@playwright/test';
import { storeSession } from '../../e2e/lib/fixtures';
import type { Service } from '../../service/testing';
import type { ChatMessage, ChatRoom, CursorPage, Wrapped } from '../../src/records';
import { processorClock, waitUntilIdle } from './browser';

type Change = (messages: ChatMessage[]) => ChatMessage[];

/**
 * Serves a whole chat in one page, as the only chat in the list. With `shownRoomId` its messages
 * appear in another room.
 */
export async function serveChat(
  page: Page,
  { app, signIn }: Service,
  roomId: number,
  change: Change = (messages) => messages,
  shownRoomId = roomId,
): Promise<void> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const read = async <Body>(url: string) => (await app.inject({ url, headers })).json<Body>();
  const room = await read<Wrapped<ChatRoom>>(`/v3/chats/chatrooms/${shownRoomId}`);
  const talk = await read<CursorPage<ChatMessage>>(
    `/chats/chatrooms/${roomId}/messages?page_size=2000`,
  );
  const serve = (path: RegExp, results: unknown[]) =>
    page.route(path, (route) => route.fulfill({ json: { results, next: null } }));
  await serve(/\/v3\/chats\/chatrooms(\?|$)/, [room.data]);
  await serve(/\/chats\/chatrooms\/\d+\/messages(\?|$)/, change(talk.results));
}

/** Opens the list of chats and returns its only row. */
export async function findChatRow(page: Page, service: Service): Promise<Locator> {
  await storeSession(page, service, 1);
  await page.goto(service.origin);
  await page.getByRole('tab', { name: /메시지/ }).tap({ timeout: 60_000 });
  return page.getByRole('button', { name: / 전$/ }).first();
}

export async function openChat(page: Page, service: Service): Promise<void> {
  await (await findChatRow(page, service)).tap();
}

/** The processor time in milliseconds for scrolling fast to older messages and back to the end. */
export async function flick(page: Page, list: string): Promise<number> {
  await page.locator(`#${list}`).waitFor();
  await waitUntilIdle(page);
  const busy = await processorClock(page);
  await page.evaluate(async (id) => {
    const element = document.getElementById(id);
    if (!element) throw new Error(`There is no list "${id}"`);
    for (let frame = 0; frame < 200; frame += 1) {
      element.scrollTop -= 140;
      await new Promise(requestAnimationFrame);
    }
    element.scrollTop = element.scrollHeight;
  }, list);
  const time = await busy();
  await waitUntilIdle(page);
  return time;
}
