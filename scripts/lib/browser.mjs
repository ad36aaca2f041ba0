import { existsSync } from 'node:fs';
import { delimiter, join } from 'node:path';

const { env, platform } = process;

/** The path of a command that is installed. */
export function found(command) {
  const folders = (env.PATH ?? '').split(delimiter);
  return folders.map((folder) => join(folder, command)).find((path) => existsSync(path));
}

/** Where macOS and Windows keep it: there it isn't on the PATH. */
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

/** The browser for journeys and figures: a setting, or an installed one. Without it Playwright takes its own. */
export function findBrowser() {
  return (
    env.BROWSER_PATH ||
    // It draws no window of its own, which is lighter.
    found('chromium-headless-shell') ||
    found('chromium') ||
    found('google-chrome') ||
    installedPlaces().find((path) => existsSync(path))
  );
}
