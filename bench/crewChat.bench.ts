// A crew's chat against a trade's with the same 2,000 messages: opening it, and a flick into the past.
import { measure, median, processorClock, takeTurns } from './lib/browser';
import { findTalk, flick, serveTalk } from './lib/talk';

const [TRADE, CREW] = [5_001, 1_100];
const ROUNDS = 3;
/** Everything is drawn by then, and everybody let in. */
const REST = 3_000;

measure(async (onPhone, service) => {
  // Seen at the first visit alone.
  const history = JSON.stringify(service.world.crews.map(({ id }) => id));
  const visit = (roomId: number) => () =>
    onPhone(async (page) => {
      await serveTalk(page, service, TRADE, undefined, roomId);
      await page.addInitScript(
        (crews) => localStorage.setItem('_quarel_joinedCrewChatHistory', crews),
        history,
      );
      const row = await findTalk(page, service);
      await row.click({ trial: true });
      await page.waitForTimeout(REST);
      const busy = await processorClock(page);
      await row.tap();
      await page.locator('#chat').waitFor();
      await page.waitForTimeout(REST);
      return { open: await busy(), scroll: await flick(page, 'chat') };
    });
  const results = await takeTurns(ROUNDS, { trade: visit(TRADE), crew: visit(CREW) });
  const of = (read: (each: { open: number; scroll: number }) => number) =>
    results.map(([, list]) => median(list.map(read)));
  const lines = { open: of(({ open }) => open), scroll: of(({ scroll }) => scroll) };
  const both = lines.open.map((open, index) => open + (lines.scroll[index] ?? 0));
  for (const [what, [trade = 0, crew = 0]] of Object.entries({ ...lines, both })) {
    const compared = `${(crew / trade).toFixed(2)} times`;
    console.log(
      `${what.padEnd(8)}${trade.toFixed(0).padStart(5)} ms in a trade's chat, ${crew.toFixed(0)} in a crew's: ${compared}`,
    );
  }
});
