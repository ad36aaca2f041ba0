import { QuarelApp } from './QuarelApp';

/** Renders nothing if the system has started the app in the background, for a push message. */
export function HeadlessCheck({ isHeadless = false }: { isHeadless?: boolean }) {
  return isHeadless ? null : <QuarelApp />;
}
