import { availableParallelism } from 'node:os';
import { defineConfig } from '@playwright/test';
import type { ProjectOptions } from './e2e/lib/fixtures';
import { findBrowser } from './scripts/lib/browser.mjs';

/** Finds journeys with this tag, and those without any. */
const madeFor = (name: string) => new RegExp(`@${name}|^(?!.*@(browser|android|ios))`);

export default defineConfig<object, ProjectOptions>({
  testDir: 'e2e',
  globalSetup: './e2e/lib/build.mjs',
  outputDir: 'dist/journeys',
  fullyParallel: true,
  // Journeys mostly wait for the app. A percentage would also count processors that a container may
  // not use.
  workers: Math.max(1, Math.floor(availableParallelism() * 0.75)),
  // Long enough for a slow machine. A fast one doesn't wait longer, since expectations end as soon
  // as they are met.
  timeout: 180_000,
  expect: { timeout: 30_000 },
  reporter: 'list',
  // The same journeys in the browser version and on simulated phones (test/phone). One that only
  // makes sense on some of them has their tags ("@browser", "@android", "@ios"), with the reason
  // beside it. A plain `npm test` runs only those on phones that have such a tag, or "@native" since
  // they use parts of the phone: its payment apps, pickers, maps, gestures or keyboard.
  projects: [
    { name: 'browser', use: { build: 'web' }, grep: madeFor('browser') },
    { name: 'android', use: { build: 'android' }, grep: madeFor('android'), default: false },
    { name: 'ios', use: { build: 'ios' }, grep: madeFor('ios'), default: false },
  ],
  use: {
    viewport: { width: 390, height: 844 },
    hasTouch: true,
    locale: 'ko-KR',
    timezoneId: 'Asia/Seoul',
    actionTimeout: 30_000,
    screenshot: 'only-on-failure',
    // `--trace on` records traces, which doubles the run time.
    trace: 'off',
    launchOptions: {
      executablePath: findBrowser(),
      args: ['--disable-background-networking', '--disable-component-update', '--disable-sync'],
    },
  },
});
