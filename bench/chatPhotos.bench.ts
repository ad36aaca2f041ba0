// Scrolling a chat full of photos, compared with a bare list of the same library with the same
// pictures.
import type { Page } from '@playwright/test';
import type { ChatMessage } from '../src/records';
import { measure, memory } from './lib/browser';
import { flick, openChat, serveChat } from './lib/chat';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';

const ROOM = 5_001;
const COUNT = 600;

/** Gives each message one to four photos, all of them different. */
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
  return { 'ms for a flick': time, 'MB more after it': (await memory(page)) - before };
}

measure(async (onPhone, service) => {
  const bare = service.origin + (await buildPlain('photos'));
  await compare({
    'bare list': () =>
      onPhone(async (page) => {
        await serveChat(page, service, ROOM, withPhotos);
        await page.goto(bare);
        return scrolled(page, 'list');
      }),
    chat: () =>
      onPhone(async (page) => {
        await serveChat(page, service, ROOM, withPhotos);
        await openChat(page, service);
        return scrolled(page, 'chat');
      }),
  });
});
