import type { Locator } from '@playwright/test';
import { median, processorClock } from './browser';

const LETTERS = 60;
/** Whatever the start still draws is over by then. */
const REST = 3_000;

/** Milliseconds for each letter: of the processor, and from the key until the letter is painted. */
export async function typingCost(field: Locator) {
  const page = field.page();
  await field.tap();
  await page.waitForTimeout(REST);
  const idle = await processorClock(page);
  await page.waitForTimeout(LETTERS * 50);
  const idleCost = await idle();
  await page.evaluate(() => {
    const waits: number[] = [];
    Object.assign(globalThis, { waits });
    const { port1, port2 } = new MessageChannel();
    let pressedAt = 0;
    // Comes after the frame that is being drawn.
    port1.onmessage = () => waits.push(performance.now() - pressedAt);
    addEventListener(
      'keydown',
      ({ timeStamp }) => {
        pressedAt = timeStamp;
        requestAnimationFrame(() => port2.postMessage(0));
      },
      true,
    );
  });
  const typing = await processorClock(page);
  await page.keyboard.type('a'.repeat(LETTERS), { delay: 50 });
  const busy = ((await typing()) - idleCost) / LETTERS;
  const waits = await page.evaluate(() => (globalThis as unknown as { waits: number[] }).waits);
  return { busy, wait: median(waits) };
}

type Cost = Awaited<ReturnType<typeof typingCost>>;

/** Each compared with the first. */
export function printTyping(results: [name: string, costs: Cost[]][]): void {
  const typical = results.map(([name, costs]) => ({
    name,
    wait: median(costs.map((cost) => cost.wait)),
    busy: median(costs.map((cost) => cost.busy)),
  }));
  const [least] = typical;
  for (const { name, wait, busy } of typical) {
    const compared = `${(busy / (least?.busy ?? busy)).toFixed(2)} times the ${least?.name}`;
    console.log(`${name.padEnd(12)}${wait.toFixed(1).padStart(6)} ms from a key to its letter`);
    console.log(`${''.padEnd(12)}${busy.toFixed(1).padStart(6)} ms of the processor, ${compared}`);
  }
}
