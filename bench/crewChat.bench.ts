// Opening and scrolling a crew's chat, compared with a trade chat with the same 2,000 messages.
import { measure, processorClock, waitUntilIdle } from './lib/browser';
import { findChatRow, flick, serveChat } from './lib/chat';
import { compare } from './lib/compare';

const [TRADE, CREW] = [5_001, 1_100];

measure(async (onPhone, service) => {
  // Skips the hint that appears at the first visit to a crew's chats.
  const history = JSON.stringify(service.world.crews.map(({ id }) => id));
  const visit = (roomId: number) => () =>
    onPhone(async (page) => {
      await serveChat(page, service, TRADE, undefined, roomId);
      await page.addInitScript(
        (crews) => localStorage.setItem('_quarel_joinedCrewChatHistory', crews),
        history,
      );
      const row = await findChatRow(page, service);
      await row.click({ trial: true });
      await waitUntilIdle(page);
      const busy = await processorClock(page);
      await row.tap();
      await page.locator('#chat').waitFor();
      await waitUntilIdle(page);
      const opened = await busy();
      const flicked = await flick(page, 'chat');
      return {
        'ms for both': opened + flicked,
        'ms to open it': opened,
        'ms for a flick': flicked,
      };
    });
  await compare({ 'trade chat': visit(TRADE), 'crew chat': visit(CREW) });
});
