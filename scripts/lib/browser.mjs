import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const { env, platform } = process;

/** The path of an installed command, or undefined. */
export function findCommand(command) {
  const folders = (env.PATH ?? '').split(delimiter);
  return folders.map((folder) => join(folder, command)).find((path) => existsSync(path));
}

/** The default locations on macOS and Windows, where the browser is not on the PATH. */
function installedPlaces() {
  if (platform === 'darwin') {
    return ['Google Chrome', 'Chromium'].map(
      (name) => `/Applications/${name}.app/Contents/MacOS/${name}`,
    );
  }
  return [env.PROGRAMFILES, env['PROGRAMFILES(X86)'], env.LOCALAPPDATA]
    .filter(Boolean)
    .flatMap((folder) => ['Google/Chrome', 'Chromium'].map((name) => join(folder, name)))
    .map((folder) => join(folder, 'Application', 'chrome.exe'));
}

/**
 * The browser for journeys and benchmarks: BROWSER_PATH or an installed one. If undefined,
 * Playwright uses its own.
 */
export function findBrowser() {
  return (
    env.BROWSER_PATH ||
    // Preferred, since it needs less memory without a window.
    findCommand('chromium-headless-shell') ||
    findCommand('chromium') ||
    findCommand('google-chrome') ||
    installedPlaces().find((path) => existsSync(path))
  );
}
