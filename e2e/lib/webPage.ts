import { expect, type Page } from '@playwright/test';

// Web pages that the app shows: each is a document of its own, in browsers as on phones.

/** The topmost web view. */
export const webView = (page: Page) => page.locator('iframe').locator('visible=true').last();

/** The page in the topmost web view. */
export const webPage = (page: Page) => webView(page).contentFrame();

/**
 * Waits until the window of the topmost web view has slid in. Call it before a click on the page, which
 * only waits until its target stands still within the page.
 */
export const waitForWebView = (page: Page) => expect(webView(page)).toBeInViewport({ ratio: 1 });
