// Scrolling a chat of 2,000 messages against a bare list of the same library, and how soon a message
// shows: after the press on "send", and after the service has told it.
import type { Page } from '@playwright/test';
import { rememberUser } from '../e2e/fixtures';
import type { Service } from '../service/testing';
import { say } from '../service/world/talk';
import type { Room } from '../service/world/types';
import type { ChatMessage, ChatRoom, CursorPage, Wrapped } from '../src/api/types';
import { measure, median, processorClock, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';

const ROOM = 5_001;
const ROUNDS = 3;
/** Whatever the start still draws is over by then. */
const REST = 3_000;

/** The whole talk in one page, and no other room. */
async function serveTalk(page: Page, { app, signIn }: Service): Promise<void> {
  const headers = { authorization: `Bearer ${signIn().access}` };
  const read = async <Body>(url: string) => (await app.inject({ url, headers })).json<Body>();
  const room = await read<Wrapped<ChatRoom>>(`/v3/chats/chatrooms/${ROOM}`);
  const talk = await read<CursorPage<ChatMessage>>(
    `/chats/chatrooms/${ROOM}/messages?page_size=2000`,
  );
  const serve = (path: RegExp, results: unknown[]) =>
    page.route(path, (route) => route.fulfill({ json: { results, next: null } }));
  await serve(/\/v3\/chats\/chatrooms(\?|$)/, [room.data]);
  await serve(/\/chats\/chatrooms\/\d+\/messages(\?|$)/, talk.results);
}

async function scrolled(page: Page, list: string): Promise<number> {
  await page.locator(`#${list}`).waitFor();
  await page.waitForTimeout(REST);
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
  await page.waitForTimeout(1_000);
  return time;
}

/** Milliseconds until a text is in the page, from a moment of this machine's clock. */
const shownAfter = (page: Page, text: string) =>
  page.evaluate(async (wanted) => {
    const log = document.querySelector('[role=log]') ?? document.body;
    while (!log.textContent?.includes(wanted)) await new Promise(requestAnimationFrame);
    return Date.now();
  }, text);

async function pressed(page: Page, text: string): Promise<number> {
  const shown = shownAfter(page, text);
  const start = await page
    .getByRole('button', { name: '보내기', exact: true })
    .evaluate((button) => {
      const now = Date.now();
      (button as HTMLElement).click();
      return now;
    });
  return (await shown) - start;
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('messages'));
  const heard: number[] = [];
  const results = await takeTurns(ROUNDS, {
    'bare list': () =>
      onPhone(async (page) => {
        await serveTalk(page, service);
        await page.goto(bare);
        return { scroll: await scrolled(page, 'list'), send: await pressed(page, '새 메시지') };
      }),
    chat: () =>
      onPhone(async (page) => {
        await serveTalk(page, service);
        await rememberUser(page, service, 1);
        await page.goto(service.origin);
        await page.getByRole('tab', { name: /메시지/ }).tap({ timeout: 60_000 });
        await page.getByRole('button', { name: / 전$/ }).first().tap();
        const scroll = await scrolled(page, 'chat');
        const text = `방금 ${Date.now()}`;
        await page.getByPlaceholder('메시지를 입력해주세요').fill(text);
        await page.waitForTimeout(500);
        const send = await pressed(page, text);

        const room = service.world.rooms.find(({ id }) => id === ROOM) as Room;
        const writerId = [...room.members].find((id) => id !== 1);
        const answer = `답장 ${Date.now()}`;
        const shown = shownAfter(page, answer);
        const start = Date.now();
        say(service.world, room, { type: 'chat_message', message: answer, writerId });
        heard.push((await shown) - start);
        return { scroll, send };
      }),
  });
  const of = (name: string, figure: 'scroll' | 'send') =>
    median((results.find(([each]) => each === name)?.[1] ?? []).map((result) => result[figure]));
  for (const [name] of results) {
    const compared = (of(name, 'scroll') / of('bare list', 'scroll')).toFixed(2);
    console.log(
      `${name.padEnd(10)}${of(name, 'scroll').toFixed(0).padStart(5)} ms for a flick, ${compared} times the bare list`,
    );
    console.log(
      `${''.padEnd(10)}${of(name, 'send').toFixed(0).padStart(5)} ms from the press to the row`,
    );
  }
  console.log(
    `${''.padEnd(10)}${median(heard).toFixed(0).padStart(5)} ms from the service to the row`,
  );
});
