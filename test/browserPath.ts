import { existsSync } from 'node:fs';

/** A setting, or Debian's: the one that draws no window of its own is lighter. */
export const browserPath =
  process.env.BROWSER_PATH ||
  ['/usr/bin/chromium-headless-shell', '/usr/bin/chromium'].find((path) => existsSync(path));
