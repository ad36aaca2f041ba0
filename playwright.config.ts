import { defineConfig } from '@playwright/test';
import { browserPath } from './test/browserPath';

export default defineConfig({
  testDir: 'e2e',
  globalSetup: './e2e/lib/build.mjs',
  outputDir: 'dist/journeys',
  fullyParallel: true,
  // Each waits for the app more than it works.
  workers: '75%',
  // Long enough for a slow machine: whoever waits for what comes goes on as soon as it is there.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  // A busy machine may be too slow once; a fault comes again.
  retries: process.env.CI ? 2 : 0,
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'ko-KR',
    timezoneId: 'Asia/Seoul',
    actionTimeout: 30_000,
    screenshot: 'only-on-failure',
    // `--trace on` keeps one to look at; it doubles the work.
    trace: 'off',
    launchOptions: {
      executablePath: browserPath,
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
});
