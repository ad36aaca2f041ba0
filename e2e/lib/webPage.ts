import type { Page } from '@playwright/test';

// Web pages that the app shows: each is a document of its own, in browsers as on phones.

/** The topmost web view. */
export const webView = (page: Page) => page.locator('iframe').locator('visible=true').last();

/** The page in the topmost web view. */
export const webPage = (page: Page) => webView(page).contentFrame();
