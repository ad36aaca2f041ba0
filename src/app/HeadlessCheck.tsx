import { QuarelApp } from './QuarelApp';

/** Started by the system without a screen, to take a push message, the app draws nothing. */
export function HeadlessCheck({ isHeadless = false }: { isHeadless?: boolean }) {
  return isHeadless ? null : <QuarelApp />;
}
