// Scrolling a chat of 2,000 messages, compared with a bare list of the same library; and how soon a
// new message appears: after sending one, and after the service reports one.
import type { Page } from '@playwright/test';
import { addMessage } from '../service/world/rooms';
import type { Room } from '../service/world/types';
import { measure } from './lib/browser';
import { flick, openChat, serveChat } from './lib/chat';
import { compare, median } from './lib/compare';
import { buildPlain } from './lib/plainApp';

const ROOM = 5_001;
const SENT = 3;
const [FLICK, SEND] = ['ms for a flick', 'ms from the press to the row'];

/** Resolves with the time at which the text appears in the page. */
const timeOfText = (page: Page, text: string) =>
  page.evaluate(async (wanted) => {
    const log = document.querySelector('[role=log]') ?? document.body;
    while (!log.textContent?.includes(wanted)) await new Promise(requestAnimationFrame);
    return Date.now();
  }, text);

/** Sends several messages with a pause between them. Each text must be unique. */
async function sendTimes(page: Page, type: (count: number) => Promise<string>): Promise<number> {
  const times: number[] = [];
  for (let count = 1; count <= SENT; count += 1) {
    const text = await type(count);
    await page.waitForTimeout(500);
    const shown = timeOfText(page, text);
    const start = await page
      .getByRole('button', { name: '보내기', exact: true })
      .evaluate((button) => {
        const now = Date.now();
        (button as HTMLElement).click();
        return now;
      });
    times.push((await shown) - start);
  }
  return median(times);
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('messages'));
  await compare({
    'bare list': () =>
      onPhone(async (page) => {
        await serveChat(page, service, ROOM);
        await page.goto(bare);
        return {
          [FLICK]: await flick(page, 'list'),
          [SEND]: await sendTimes(page, async (count) => `새 메시지 ${count}`),
        };
      }),
    chat: () =>
      onPhone(async (page) => {
        await serveChat(page, service, ROOM);
        await openChat(page, service);
        const scroll = await flick(page, 'chat');
        const field = page.getByPlaceholder('메시지를 입력해주세요');
        const send = await sendTimes(page, async () => {
          const text = `방금 ${Date.now()}`;
          await field.fill(text);
          return text;
        });

        const room = service.world.rooms.find(({ id }) => id === ROOM) as Room;
        const writerId = [...room.members].find((id) => id !== 1);
        const answer = `답장 ${Date.now()}`;
        const shown = timeOfText(page, answer);
        const start = Date.now();
        addMessage(service.world, room, { type: 'chat_message', message: answer, writerId });
        return {
          [FLICK]: scroll,
          [SEND]: send,
          'ms from the service to the row': (await shown) - start,
        };
      }),
  });
});
