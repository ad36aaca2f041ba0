// Typing into the search with suggestions shown, compared with its field alone.
import { storeSession } from '../e2e/lib/fixtures';
import { linkTo } from '../e2e/lib/screen';
import { measure } from './lib/browser';
import { compare } from './lib/compare';
import { buildPlain } from './lib/plainApp';
import { typingCost } from './lib/typing';

const COMPLETIONS = 10;
/** Long enough to occur only once or twice in a suggestion, as real words do. */
const BEGINNING = 'a'.repeat(30);

measure(async (onPhone, service) => {
  const field = service.origin + (await buildPlain('search'));
  const search = service.origin + linkTo('search');
  const words = Array.from({ length: COMPLETIONS }, (_, index) => `${'a'.repeat(90)} ${index}`);
  const body = { results: words };
  await compare({
    'field alone': () =>
      onPhone(async (page) => {
        await page.goto(field);
        await page.getByRole('textbox').fill(BEGINNING);
        return typingCost(page.getByRole('textbox'));
      }),
    'whole search': () =>
      onPhone(async (page) => {
        service.next('GET /v3/searches/autocomplete', { status: 200, body, times: 100 });
        await storeSession(page, service, 1);
        await page.goto(search);
        await page.getByText('인기 크루', { exact: true }).waitFor();
        const input = page.getByRole('textbox').last();
        await input.fill(BEGINNING);
        await page.locator('#completions').waitFor();
        return typingCost(input);
      }),
  });
});
