// Scrolling a chat full of photos against a bare list of the same library with the same pictures.
import type { Page } from '@playwright/test';
import type { ChatMessage } from '../src/api/types';
import { measure, median, memory, takeTurns } from './lib/browser';
import { buildPlain } from './lib/plainApp';
import { flick, openTalk, serveTalk } from './lib/talk';

const ROOM = 5_001;
const COUNT = 600;
const ROUNDS = 3;

/** One to four photos each, none of them twice. */
const withPhotos = (messages: ChatMessage[]) =>
  messages.slice(0, COUNT).map((message, index): ChatMessage => {
    const images = Array.from({ length: 1 + (index % 4) }, (_, which) => ({
      id: index * 4 + which,
      url: `/pictures/tent-${index * 4 + which}.JPEG`,
    }));
    return { ...message, type: 'chat_image', images };
  });

async function scrolled(page: Page, list: string) {
  await page.locator(`#${list} img`).first().waitFor();
  const before = await memory(page);
  const time = await flick(page, list);
  return { time, growth: (await memory(page)) - before };
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('photos'));
  const results = await takeTurns(ROUNDS, {
    'bare list': () =>
      onPhone(async (page) => {
        await serveTalk(page, service, ROOM, withPhotos);
        await page.goto(bare);
        return scrolled(page, 'list');
      }),
    chat: () =>
      onPhone(async (page) => {
        await serveTalk(page, service, ROOM, withPhotos);
        await openTalk(page, service);
        return scrolled(page, 'chat');
      }),
  });
  const [least] = results.map(([, runs]) => ({
    time: median(runs.map(({ time }) => time)),
    growth: median(runs.map(({ growth }) => growth)),
  }));
  for (const [name, runs] of results) {
    const time = median(runs.map((run) => run.time));
    const growth = median(runs.map((run) => run.growth));
    const compared = (value: number, other = 1) =>
      `${(value / other).toFixed(2)} times the bare list`;
    console.log(
      `${name.padEnd(10)}${time.toFixed(0).padStart(5)} ms for a flick, ${compared(time, least?.time)}`,
    );
    console.log(
      `${''.padEnd(10)}${growth.toFixed(1).padStart(5)} MB more after it, ${compared(growth, least?.growth)}`,
    );
  }
});
