import { POSTAL_SEARCH_SCRIPT_URL } from '@/foundation/config';
import { postFunction } from './inlinePage';

/**
 * An HTML page with the search for postal addresses. It posts "loaded" or "failed", and then the
 * chosen address as JSON.
 */
export const postalPage = `<!doctype html>
<html lang="ko">
<meta charset="utf-8">
<meta name="viewport" content="width=device-width, initial-scale=1">
<style>html, body { height: 100%; margin: 0; overflow: hidden }</style>
<body>
<script src="${POSTAL_SEARCH_SCRIPT_URL}"></script>
<script>
${postFunction}
try {
  // The script has just added an object with its provider's name, which holds the class.
  const provider = Object.keys(window).reverse().find((name) => window[name]?.Postcode);
  const search = new window[provider].Postcode({
    width: '100%',
    height: '100%',
    oncomplete: (address) => post(JSON.stringify(address)),
  });
  search.embed(document.body);
  setTimeout(() => post('loaded'), 100);
} catch {
  post('failed');
}
</script>
</body>`;
